/*
 * Lets go of the models registered for release and passes the visibility of a goods cell on to the
 * model in charge of its container.
 */
#include "model/ModelManager.h"

#include "model/character/PropertyModel.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/hud/PanelModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/trade/StallModel.h"
#include "model/voice/SpeechModel.h"
#include "widget/Dialogs.h"
#include "world/goods/GCarry.h"

namespace GMODEL {

void ModelManager::clear() {
  // made_ is looked at first, because the getter would make a model just to release it.
  if (made_<SpeechModel>) getSpeechModel()->release();
  // The list is emptied before the loop, so a model made meanwhile registers in the new list and
  // is found by the next clear().
  for (const auto release : std::exchange(releases_, {})) release();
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

void ModelManager::showTipDialog(const std::string& text) { GGAME::dialogs::tell(text); }

}  // namespace GMODEL
