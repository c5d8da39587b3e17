// One goods item that somebody carries, sells or trades.
#pragma once

#include <cstdint>
#include <string>

namespace GSET {
struct GGoodsConfig;
}

namespace GCORE {

/// Some places on the body.
enum EquipLoc : int {
  LocWeapon = 0,
  LocArmor = 1,
  LocAmulet = 12,
  LocHat = 13,
  LocFashionWeapon = 28,
  LocFashion = 29
};

class GGoods {
 public:
  GGoods(unsigned short configId, unsigned short count, const std::string& attributeText);
  virtual ~GGoods() = default;

  const GSET::GGoodsConfig* config = nullptr;  // null when the goods table has no such goods
  unsigned short configId = 0, count = 0;
  unsigned type = 0;  // 0 without a config
  std::string dispname;
};

}  // namespace GCORE
