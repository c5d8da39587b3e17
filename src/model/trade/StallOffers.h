// What stalls offer: how the server lists it, and how its price is told.
#pragma once

#include <memory>
#include <vector>

#include "engine/io/json.h"
#include "world/goods/GGoods.h"

namespace GMODEL::stall {

inline constexpr int baseCells = 10, maxCells = 20;  // those between are bought

using Offer = std::unique_ptr<GCORE::StallGoods>;

Offer offerOf(const engine::Json& record);  // its stallPos is as the record says, and may be anything
std::vector<Offer> offersOf(const std::string& list);

/// In gems, unless that is 0.
struct Price {
  Price(unsigned gold, unsigned gem) : inGems(gem != 0), amount(gem ? gem : gold) {}
  explicit Price(const GCORE::StallGoods& goods) : Price(unsigned(goods.goldPrice), unsigned(goods.gemPrice)) {}
  bool operator==(const Price&) const = default;

  std::string number() const;
  std::string text() const;  // with its currency

  bool inGems;
  unsigned amount;
};

}  // namespace GMODEL::stall
