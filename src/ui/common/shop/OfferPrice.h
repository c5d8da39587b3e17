// How the price of an offer of the shop is shown.
#pragma once

#include "data/GShopGoodsConfigMgr.h"
#include "data/Money.h"
#include "engine/base/types.h"

namespace GGAME {

inline std::string priceOf(const GSET::GShopGoodsConfig& offer) {
  return offer.forGems ? GSET::inGems(offer.gem) : GSET::inCoins(offer.gold);
}

inline engine::Color4B priceColorOf(const GSET::GShopGoodsConfig& offer) {
  return offer.forGems ? engine::Color4B{255, 255, 0, 255} : engine::Color4B{0, 255, 0, 255};
}

}  // namespace GGAME
