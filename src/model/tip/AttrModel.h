// Writes the tip about the goods under the mouse.
#pragma once

#include "model/tip/GoodsTip.h"

namespace GMODEL {

class AttrModel {
 public:
  /// As that of AttrModelMobile. It may be asked at every move of the mouse: the same goods are described only once.
  engine::Node* showGoodsAttr(int container, int pos, const GCORE::GGoods* goods = nullptr);
  void clearLastGood() { lastGoods_ = nullptr; }

 private:
  const GCORE::GGoods* lastGoods_ = nullptr;  // only compared: they may be gone, and others at their address
  unsigned short lastGoodsId_ = 0;
};

}  // namespace GMODEL
