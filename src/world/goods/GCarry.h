// A container of goods with a fixed number of cells.
#pragma once

#include <memory>
#include <string>

#include "world/goods/GGoods.h"

namespace GCORE {

/// The player's own ones.
enum GCarryType : int {
  CarryBag = 0,
  CarryBody = 1,
  CarryBelt = 2,
  CarryStore = 3,
  CarryReserve = 4,
  CarrySell = 5,
  CarryStall = 7,
  CarryTrade = 8,
  CarryFunction = 9
};

class GCarry {
 public:
  virtual ~GCarry() = default;

  virtual void Clear();
  virtual int getSize() const;
  /// Goods for a cell that doesn't exist stay with the caller.
  virtual void setGoods(int index, std::unique_ptr<GGoods>&& goods);
  virtual void deleteGoods(int index);
  /// Null when there is nothing, or nothing that the goods table knows.
  virtual GGoods* getGoods(int index) const;
  bool hasGoods(int index) const { return getGoods(index); }
  int getFirstEmptyPos() const;  // -1: none
  int getEmptySize() const;
  int getFullSize() const;
  void loadFromJsonCfg(const std::string& text);
};

}  // namespace GCORE
