// The picture of an offer of the shop.
#include "data/GGoodsConfigMgr.h"
#include "data/GShopGoodsConfigMgr.h"
#include "res/GResMgr.h"

namespace GSET {

engine::SpriteFrame* GShopGoodsConfig::getSpriteFrame() const {
  const auto* goods = GGoodsConfigMgr::getInstance()->getGoods(goodsName);
  return goods ? GRES::GResMgr::getInstance()->getGoodsSpriteBig(goods->modal) : nullptr;
}

}  // namespace GSET
