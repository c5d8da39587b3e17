// Writes the tip about the goods under the mouse.
#pragma once

#include "model/tip/GoodsTip.h"
#include "world/goods/SeenGoods.h"

namespace GMODEL {

class AttrModel {
 public:
  /// As that of AttrModelMobile. It may be asked at every move of the mouse: the same goods are described only once.
  engine::Node* showGoodsAttr(int container, int pos, const GCORE::GGoods* goods = nullptr);
  void clearLastGood() { container_ = -1; }
  void update();  // while the tip is open

 private:
  int container_ = -1, pos_ = -1;  // of the goods described last
  GCORE::SeenGoods lastGoods_;
};

}  // namespace GMODEL
