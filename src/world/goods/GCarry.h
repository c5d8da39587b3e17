// A container of goods with a fixed number of cells.
#pragma once

#include <memory>
#include <string>
#include <vector>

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

/// Goods that leave a cell are deleted only after those who show them were told.
class GCarry {
 public:
  explicit GCarry(int size) : cells_(size_t(size)) {}
  virtual ~GCarry() = default;

  void Clear();
  virtual int getSize() const { return int(cells_.size()); }
  /// Goods for a cell that doesn't exist stay with the caller.
  virtual void setGoods(int index, std::unique_ptr<GGoods>&& goods);
  virtual void deleteGoods(int index);
  /// Null when there is nothing, or nothing that the goods table knows.
  virtual GGoods* getGoods(int index) const;
  bool hasGoods(int index) const { return getGoods(index); }
  void loadFromJsonCfg(const std::string& text);

  // Here also unknown goods fill their cell. -1: none.
  int findGoodsPos(const GGoods* goods) const;
  int getFirstEmptyPos() const { return findNextEmptyPos(-1); }
  int findNextEmptyPos(int after) const;
  int getEmptySize() const;
  int getFullSize() const { return cellCount() - getEmptySize(); }
  int cellCount() const { return int(cells_.size()); }

 protected:
  virtual void onSet(int /*index*/, GGoods* /*goods*/) {}
  virtual void onDelete(int /*index*/) {}  // also when the cell was empty

  bool isCell(int index) const { return size_t(index) < cells_.size(); }
  /// Answers what was there before.
  static std::unique_ptr<GGoods> replace(std::unique_ptr<GGoods>& cell, std::unique_ptr<GGoods> goods);

 private:
  std::vector<std::unique_ptr<GGoods>> cells_;
};

}  // namespace GCORE
