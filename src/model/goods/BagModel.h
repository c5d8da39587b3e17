// What stands behind the bag window.
#pragma once

#include <optional>

#include "model/goods/BagNotify.h"

namespace GMODEL {

class BagModel {
 public:
  // What the player does. Containers are GCarryTypes; of a stack the player is asked how many.
  void sortBag();
  bool useGoods(int cell);  // true: the request has gone out
  void moveGoods(int fromContainer, int fromCell, int toContainer, int toCell);
  void moveToStall(int cell);
  void throwGoods(int container, int cell);
  void throwGold(bool briefly = false);  // up to eight digits, and no word about a wrong amount or the map's ban

  // The cells
  GCORE::GGoods* getBagGoods(int cell) const;
  int getFirstEmptyPos() const;
  void setGoods(int cell);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void showAllGoods();
  void setChooseState(int cell, bool chosen);
  bool isChooseState(int cell) const;
  void clearChooseState();

  // Goods that are offered on the own stall stay in their cells, marked
  void setGoodsPreStall(int cell, bool marked);
  void onStallChanged(bool on);
  bool isStallState(int cell) const;
  bool isStallState() const;  // any

  // Money
  void onGoldChanged(int64_t amount);
  void onGemChanged(int64_t amount);
  void openGoldGemNotify(bool on);
  void onThrowGoldResp(unsigned char code);

  Notified<BagNotify> notify;
  int64_t gold = 0, gem = 0;
  uint16_t stallCount = 0;  // of the goods that go on the stall next; 0: all

 private:
  void askCount(const std::string& question, int container, int cell, std::function<void(uint16_t)> then);

  std::optional<int64_t> lastSortTick_;
};

}  // namespace GMODEL
