#include "model/ModelManager.h"

#include "base/Pending.h"
#include "engine/base/ref.h"
#include "model/AreaModel.h"
#include "model/BagModel.h"
#include "model/FriendModel.h"
#include "model/LoginModel.h"
#include "model/MessageModel.h"
#include "model/PanelModel.h"
#include "model/PropertyModel.h"
#include "model/RemotePropertyModel.h"
#include "model/RoleModel.h"
#include "model/SpeechModel.h"
#include "model/TaskModel.h"
#include "model/TradeModel.h"

namespace GMODEL {

ModelManager* ModelManager::getInstance() {
  static auto* only = new ModelManager;
  return only;
}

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
template MessageModel* ModelManager::get();
template PropertyModel* ModelManager::get();
template RemotePropertyModel* ModelManager::get();
template FriendModel* ModelManager::get();
template SpeechModel* ModelManager::get();
template TaskModel* ModelManager::get();
template TradeModel* ModelManager::get();

template <class Model>
void ModelManager::release() {
  engine::deleteLater(std::exchange(std::get<Model*>(models_), nullptr));
}

void ModelManager::releaseLoginModel() { release<LoginModel>(); }

void ModelManager::clear() {
  release<LoginModel>();
  release<PanelModel>();
  release<RoleModel>();
  release<BagModel>();
  release<MessageModel>();
  release<PropertyModel>();
  release<RemotePropertyModel>();
  release<FriendModel>();
  release<TaskModel>();
  if (auto* speech = std::get<SpeechModel*>(models_)) speech->release();
  release<SpeechModel>();
  release<TradeModel>();
}

void ModelManager::notifyGoodsVisible(int /*container*/, int /*cell*/, bool /*visible*/) { PENDING(); }

void ModelManager::showTipDialog(const std::string& /*text*/) { PENDING(); }

}  // namespace GMODEL
