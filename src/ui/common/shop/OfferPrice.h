// How the price of an offer of the shop is shown.
#pragma once

#include "base/TextKeys.h"
#include "data/GShopGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/base/types.h"

namespace GGAME {

inline std::string priceOf(const GSET::GShopGoodsConfig& offer) {
  return offer.forGems ? std::to_string(offer.gem) + " " + GSET::text(TextKey::gem)
                       : std::to_string(offer.gold) + " " + GSET::text(TextKey::coin);
}

inline engine::Color4B priceColorOf(const GSET::GShopGoodsConfig& offer) {
  return offer.forGems ? engine::Color4B{255, 255, 0, 255} : engine::Color4B{0, 255, 0, 255};
}

}  // namespace GGAME
