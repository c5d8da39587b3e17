// Carries goods at the mouse pointer: one click picks them up, the next puts them down, the right button puts them
// back.
#pragma once

#include "ui/common/goods/GoodsHand.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

class MoveGoodWidget : public GoodsHand {
 public:
  static engine::RefPtr<MoveGoodWidget> create() { return engine::create<MoveGoodWidget>(); }

  MoveGoodWidget() : GoodsHand(desktopLook) {}
  bool init() override;
  void setClickGood(DropCode place) override;

 private:
  void onMouseDown(engine::MouseEvent* event);
};

}  // namespace GGAME
