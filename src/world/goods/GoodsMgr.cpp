/*
 * Decides whether the goods in a cell may be used now, from the map, the stall, the player's state
 * and the time since the last use. Both entries refuse cells that still wait for the server, then
 * apply the same rules. mayUse asks isForbiddenHere directly and so stays silent, while canUse
 * goes through checkMapUse, which writes a chat line. Neither starts the interval: updateUseTime
 * has to be called once a request is out.
 */
#include "world/goods/GoodsMgr.h"

#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/chat/SystemLine.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/goods/SeenGoods.h"
#include "world/map/GMap.h"

using GBASE::GTime;
using GCORE::GGoods;
using GCORE::GPlayerHost;

namespace GASSIST {

namespace {

constexpr int64_t drugInterval = 600;  // ms since anything was used

bool isUnusable(const GGoods& goods) { return goods.type == 6 || goods.type == 7 || goods.type == 10; }

// Types 3, 9 and 11 have to wait, except for the two ids named here.
bool needsInterval(const GGoods& goods) {
  const bool isDrug = goods.type == 3 || goods.type == 9 || goods.type == 11;
  return isDrug && goods.configId != 2200 && goods.configId != 2201;
}

bool isUnderWay(int container, int cell) { return GCORE::GoodsUnderWay::getInstance()->has(container, cell); }

bool isForbiddenHere(const GGoods& goods) {
  const auto* map = GPlayerHost::getInstance()->getMap();
  return map && GSET::MapConfigMgr::getInstance()->goodsForbid(goods.configId, map->name);
}

}  // namespace

bool GoodsMgr::mayUse(int container, int cell) const {
  const GGoods* goods = GCORE::goodsAt(container, cell);
  return goods && !isUnderWay(container, cell) && !isForbiddenHere(*goods) && checkStall(goods) && canUse(goods);
}

bool GoodsMgr::canUse(int container, int cell) {
  // A cell under way returns before the notification below, so its icon isn't brought back while
  // the request is pending.
  if (isUnderWay(container, cell)) return false;
  const GGoods* goods = GCORE::goodsAt(container, cell);
  if (checkMapUse(goods) && checkStall(goods) && canUse(goods)) return true;
  GMODEL::models()->notifyGoodsVisible(container, cell, true);
  return false;
}

void GoodsMgr::updateUseTime() { lastUse_ = GTime::getCurrentTick(); }

bool GoodsMgr::checkMapUse(const GGoods* goods) const {
  if (!goods || !isForbiddenHere(*goods)) return goods;
  GMODEL::addSystemLine(GSET::text(TextKey::goods_use_forbid_tips));
  return false;
}

bool GoodsMgr::checkStall(const GGoods* goods) const {
  // Goods without a config fail here, even when the player has no stall.
  return goods && goods->config && (goods->config->useOnStall == 1 || !GPlayerHost::getInstance()->isStalling());
}

bool GoodsMgr::canUse(const GGoods* goods) const {
  if (!goods || GPlayerHost::getInstance()->dead || isUnusable(*goods)) return false;
  // After a use at tick 10000 a drug is refused at 10599 and allowed at 10600. Other goods skip
  // the clock.
  return !needsInterval(*goods) || GTime::getCurrentTick() - lastUse_ >= drugInterval;
}

}  // namespace GASSIST
