#include "model/ModelManager.h"

#include "engine/base/ref.h"
#include "model/character/PropertyModel.h"
#include "model/character/RemotePropertyModel.h"
#include "model/character/SkillMobileModel.h"
#include "model/chat/MessageModel.h"
#include "model/chat/SpeechModel.h"
#include "model/entry/AreaModel.h"
#include "model/entry/LoginModel.h"
#include "model/entry/RoleModel.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/hud/TaskModel.h"
#include "model/map/EnterMapModel.h"
#include "model/map/MinimapModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/ranking/RankModel.h"
#include "model/shop/ConsignModel.h"
#include "model/shop/PayModel.h"
#include "model/shop/ShopModel.h"
#include "model/team/FriendModel.h"
#include "model/team/TeamModel.h"
#include "model/tips/AttrModel.h"
#include "model/tips/AttrModelMobile.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallRemoteModel.h"
#include "model/trade/TradeModel.h"
#include "widget/UIRoot.h"
#include "world/goods/GCarry.h"

namespace GMODEL {

template <class Model>
Model* ModelManager::get() {
  auto& slot = std::get<Model*>(models_);
  if (!slot) slot = new Model;
  return slot;
}
template LoginModel* ModelManager::get();
template RoleModel* ModelManager::get();
template AreaModel* ModelManager::get();
template PanelModel* ModelManager::get();
template BagModel* ModelManager::get();
template SkillMobileModel* ModelManager::get();
template MessageModel* ModelManager::get();
template PropertyModel* ModelManager::get();
template RemotePropertyModel* ModelManager::get();
template TradeModel* ModelManager::get();
template StallModel* ModelManager::get();
template FriendModel* ModelManager::get();
template StoreModel* ModelManager::get();
template FuncPlatModel* ModelManager::get();
template SpeechModel* ModelManager::get();
template PayModel* ModelManager::get();
template ConsignModel* ModelManager::get();
template ShopModel* ModelManager::get();
template RankModel* ModelManager::get();
template AttrModel* ModelManager::get();
template AttrModelMobile* ModelManager::get();
template TaskModel* ModelManager::get();
template EnterMapModel* ModelManager::get();
template GuildModel* ModelManager::get();
template MinimapModel* ModelManager::get();
template StallRemoteModel* ModelManager::get();
template TeamModel* ModelManager::get();

namespace {
template <class Model>
void release(Model*& slot) {
  engine::deleteLater(std::exchange(slot, nullptr));
}
void release(AreaModel*& /*slot*/) {}  // the choice of a server lasts as long as the program
}  // namespace

void ModelManager::releaseLoginModel() { release(std::get<LoginModel*>(models_)); }

void ModelManager::clear() {
  if (auto* speech = std::get<SpeechModel*>(models_)) speech->release();
  std::apply([](auto*&... slots) { (release(slots), ...); }, models_);
}

void ModelManager::notifyGoodsVisible(int container, int cell, bool visible) {
  switch (container) {
    case GCORE::CarryBag:
      getBagModel()->setGoodsVisible(cell, visible);
      return getBagModel()->showAllGoods();
    case GCORE::CarryBody:
      return getPropertyModel()->setGoodsVisible(cell, visible);
    case GCORE::CarryBelt:
      return getPanelModel()->setGoodsVisible(cell, visible);
    case GCORE::CarryStore:
      return getStoreModel()->setGoodsVisible(cell, visible);
    case GCORE::CarryStall:
      return getStallModel()->setGoodsVisible(cell, visible);
    case GCORE::CarryFunction:
      return getFuncPlatModel()->setGoodsVisible(cell, visible);
  }
}

void ModelManager::showTipDialog(const std::string& text) { GGAME::UIRoot::getInstance()->openSureDialog(text); }

}  // namespace GMODEL
