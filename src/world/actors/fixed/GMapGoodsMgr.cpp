/*
 * Hands newly announced ground items to the common manager and passes a change of the label option
 * on to each item it holds.
 */
#include "world/actors/fixed/GMapGoodsMgr.h"

namespace GCORE {

void GMapGoodsMgr::goodsEnter(unsigned short id, unsigned short kind, unsigned short configId, unsigned short count,
                              short x, short y) {
  enter(std::make_unique<GMapGoods>(id, kind, configId, count), {x, y}, "goodsEnter");
}

void GMapGoodsMgr::setAutoShowLabel() {
  for (FixedActor* goods : actors_.all()) static_cast<GMapGoods*>(goods)->setAutoShowLabel();
}

}  // namespace GCORE
