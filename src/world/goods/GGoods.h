// One goods item that somebody carries, sells or trades.
#pragma once

#include <cstdint>
#include <string>

#include "base/GFightAttribute.h"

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

/// Some types of the goods table.
enum GoodsType : unsigned { GoodsPotion = 3, GoodsEquipment = 4, GoodsBook = 5 };

class GGoods {
 public:
  /// The text holds its own additions to the table's values: [{"i": index, "v": value}, ...].
  GGoods(unsigned short configId, unsigned short count, const std::string& attributeText);
  GGoods(const GGoods&) = default;
  GGoods& operator=(const GGoods&) = default;
  virtual ~GGoods() = default;

  void loadOrigin(const std::string& text);
  void setDurationMax(unsigned short value) { durationMax_ = value; }
  unsigned short getDuration() const;  // the most that `count` can be
  unsigned getStaticIconId() const;
  bool hasEquipLoc(EquipLoc loc) const;

  bool isStacking() const;
  bool isSameStacking(const GGoods* other) const;
  bool canStacking(const GGoods* other) const;  // both fit into one stack
  bool mergeBeyondCapacity(const GGoods* other) const;

  // The table's values with its own additions
  short getAttribute(size_t index) const;
  short getHPMax() const { return getAttribute(0); }
  short getMPMax() const { return getAttribute(1); }
  short getAtkMin() const { return getAttribute(2); }
  short getAtkMax() const { return getAttribute(3); }
  short getPAtkMin() const { return getAttribute(4); }
  short getPAtkMax() const { return getAttribute(5); }
  short getDAtkMin() const { return getAttribute(6); }
  short getDAtkMax() const { return getAttribute(7); }
  short getDefMin() const { return getAttribute(8); }
  short getDefMax() const { return getAttribute(9); }
  short getPDefMin() const { return getAttribute(10); }
  short getPDefMax() const { return getAttribute(11); }
  short getHit() const { return getAttribute(12); }
  short getAgile() const { return getAttribute(13); }
  short getStrength() const { return getAttribute(14); }
  short getCrit() const { return getAttribute(15); }
  short getAtkStiffAddition() const { return getAttribute(18); }
  short getMagicDodge() const { return getAttribute(21); }
  short getPoisonRestore() const { return getAttribute(22); }
  short getPoisonResistance() const { return getAttribute(23); }
  short getBagBearing() const { return getAttribute(25); }
  short getBodyBearing() const { return getAttribute(26); }
  short getLucky() const { return getAttribute(27); }
  short getHPRestore() const { return getAttribute(29); }
  short getMPRestore() const { return getAttribute(30); }
  short getRestoreInterval() const { return getAttribute(31); }
  short getSuck() const { return getAttribute(37); }
  short getAnti() const { return getAttribute(38); }
  short getParalysis() const { return getAttribute(40); }
  short getAggress() const { return getAttribute(44); }
  short getReduce() const { return getAttribute(45); }
  short getPhReduce() const { return getAttribute(46); }
  short getMagReduce() const { return getAttribute(47); }
  short getIgnore() const { return getAttribute(48); }
  short getHuburst() const { return getAttribute(49); }
  short getMoburst() const { return getAttribute(50); }
  short getResurrection() const { return getAttribute(51); }
  short getBodypro() const { return getAttribute(52); }
  short getHpper() const { return getAttribute(53); }
  short getMpper() const { return getAttribute(54); }

  const GSET::GGoodsConfig* config = nullptr;  // null when the goods table has no such goods
  unsigned short configId = 0;
  unsigned short count = 0;  // pieces in a stack; of equipment, how much wear it has left
  unsigned type = 0;         // 0 without a config
  std::string dispname;
  std::string attributeText, originText;  // as received
  GFightAttribute additions;

  /// Where it came from.
  struct Origin {
    std::string map, monster, time, role;
    std::string kind;  // says whether it was made or dropped
  } origin;

 private:
  void applyAttributeText();

  unsigned short durationMax_ = 0;  // 0: as the table says
};

/// Goods that are offered in a stall.
class StallGoods : public GGoods {
 public:
  using GGoods::GGoods;

  int bagPos = -1, stallPos = -1;
  int goldPrice = 0, gemPrice = 0;
};

}  // namespace GCORE
