// The rows of the two levels of an NPC's shop.
#pragma once

#include <cstdint>
#include <string>

struct ShopItem {
  uint16_t tableId = 0;
  uint32_t price = 0;
};

struct ShopGoodsItem {
  uint16_t goodsId = 0;  // 0: an empty row
  uint16_t duration = 0;
  uint32_t price = 0;
  std::string attributeText;
};
