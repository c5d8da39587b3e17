/*
 * Stands between the host's function cells and the views that show them. Changes come in as calls
 * and go out through tellAll() to the registered views; no goods are stored here. The model itself
 * keeps the ids and types the NPC accepts, and on closing it asks the server to move the goods
 * back.
 */
#include "model/npc/FuncPlatModel.h"

#include <algorithm>

#include "model/ModelManager.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsUnderWay.h"

namespace GMODEL {

using namespace GCORE;

void FuncPlatModel::setNotify(FuncPlatNotify* view) {
  // Entries whose view is gone are cleared out here, when another view comes; tellAll() merely
  // skips them.
  std::erase_if(views_, [](const auto& known) { return !known; });
  views_.emplace_back(view);
}

// The size is read again in each round and no iterator is held, so the list may grow during a
// call. A view added then is reached by the same loop.
void FuncPlatModel::tellAll(auto member, auto... values) const {
  for (size_t index = 0; index < views_.size(); ++index)  // a view may make another
    if (FuncPlatNotify* view = views_[index].get()) (view->*member)(values...);
}

bool FuncPlatModel::isAllow(int bagCell) const {
  const GGoods* goods = GPlayerHost::getInstance()->bag.getGoods(bagCell);
  // A match in either list is enough. While both are empty, nothing is allowed, and neither is an
  // empty cell.
  return goods && (std::ranges::count(ids_, goods->configId) || std::ranges::count(types_, goods->type));
}

GGoods* FuncPlatModel::getGoods(int cell) const { return GPlayerHost::getInstance()->function.getGoods(cell); }
void FuncPlatModel::onGoodsAdd(int cell, GGoods* goods) { tellAll(&FuncPlatNotify::onAddGoods, cell, goods); }
void FuncPlatModel::onGoodsDelete(int cell) { tellAll(&FuncPlatNotify::onDeleteGoods, cell); }
void FuncPlatModel::setGoodsVisible(int cell, bool on) { tellAll(&FuncPlatNotify::notifyGoodsVisible, cell, on); }
void FuncPlatModel::setChooseState(int cell, bool chosen) { tellAll(&FuncPlatNotify::setChooseState, cell, chosen); }
void FuncPlatModel::clearChooseState() { tellAll(&FuncPlatNotify::clearChooseState); }
void FuncPlatModel::onHostMoveEnd(GCell cell) { tellAll(&FuncPlatNotify::onHostMoveEnd, cell); }
void FuncPlatModel::onCloseView() { GGAME::UIRoot::getInstance()->closeNpcPage(GGAME::NpcSlot::Main); }

void FuncPlatModel::onPreClose() {
  const auto* underWay = GoodsUnderWay::getInstance();
  for (int cell = 0; cell < GPlayerHost::getInstance()->function.getSize(); ++cell) {
    if (!getGoods(cell)) continue;
    // The free cell is looked up anew for each of the goods. A negative answer means that the bag
    // has no room, and the reserve is asked instead.
    const int inBag = underWay->firstFreeCell(CarryBag);
    const bool isFull = inBag < 0;
    GNET::GNetBehaviorMgr::getInstance()->requestMoveGoods(CarryFunction, cell, isFull ? CarryReserve : CarryBag,
                                                           isFull ? underWay->firstFreeCell(CarryReserve) : inBag);
  }
}

FuncPlatModel* ModelManager::getFuncPlatModel() { return get<FuncPlatModel>(); }

}  // namespace GMODEL
