// The goods of a stall and its takings. That of an offline stall also stands on the map, as a figure of its owner.
#pragma once

#include <array>

#include "sample/server/Result.h"
#include "sample/server/goods/Goods.h"
#include "sample/server/map/Thing.h"

namespace sample {

struct Offer {
  Goods goods;
  uint32_t gold = 0, gem = 0;
  int bagSlot = -1;  // where the goods stay, at a stall that is kept in person

  engine::Json json(int cell) const;
  Message sale(ExtNotifyId::Id id, const Hero& buyer, int cell) const;  // as the seller hears of it
};

class Counter : public Thing {
 public:
  static constexpr int baseCells = 10, allCells = 20;

  /// Takes "stall", "cells" and "offers" from an entry of "world/market.json".
  void stock(const engine::Json& entry);
  const Offer& offerAt(int cell) const;  // an empty one for a cell that doesn't exist
  int freeCell() const;                  // -1: none
  int cheapCell(uint32_t atMost) const;  // in either money
  bool isEmpty() const;
  std::string list() const;
  Result sell(Hero& buyer, int cell);

  void showTo(Hero& hero) const override;
  Message leaving() const override { return Message(ExtNotifyId::TGStallOffline).u16(id); }

  Hero* owner = nullptr;  // none: somebody who never comes
  std::string ownerName, name;
  int sex = 1, armour = 0, extraCells = 0;
  int64_t openSince = 0, gold = 0, gems = 0;
  std::array<Offer, allCells> offers;
};

}  // namespace sample
