// The bag under the mouse: a double click uses goods, a click on the coins takes them up.
#pragma once

#include "ui/classic/goods/BagBase.h"

namespace GGAME {

class GDlgBag : public BagBase {
 public:
  void onMouseDown(engine::MouseEvent* event) override;
  bool onDoubleClick(int cell) override;

 private:
  void onHover(engine::Vec2 own) override;
  void onGoodsUsed(bool notUsed) override;
};

}  // namespace GGAME
