// What stands behind the bag window.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GMODEL {

class BagModel {
 public:
  void setGoods(int cell);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void setChooseState(int cell, bool chosen);
  void setGoodsPreStall(int cell, bool marked);
  void onThrowGoldResp(unsigned char code);
  void showAllGoods();
  void sortBag();
  void onGoldChanged(int64_t amount);
  void onGemChanged(int64_t amount);
  void showTipsDialog(const std::string& text);
};

}  // namespace GMODEL
