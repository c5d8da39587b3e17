// The mouse as a hand: one click picks up, the next puts down, one on the map throws away, the right button puts back.
#pragma once

#include "ui/classic/goods/LayerDragBase.h"

namespace GGAME {

class GLayer_Drag : public LayerDragBase {
 public:
  static GLayer_Drag* running() { return dynamic_cast<GLayer_Drag*>(LayerDragBase::running()); }
  static bool goodsOnDrag(int container, int cell);  // false without a layer

  bool init() override;
  /// One click on a cell, or on the gold. The icon is the cell's, and may be null.
  void execute(DropCode place, engine::Vec2 point, engine::Node* icon);
  bool equipCanTouch(int position) const;  // is the hand empty, or do its goods fit there?

  std::function<bool(engine::MouseEvent*)> isOnInterface;  // the root says

 private:
  void startDrag(DropCode place, engine::Node* icon);
  void checkBagFull();
  void exchange(DropCode target);
  void swapWith(DropCode target);
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
};

}  // namespace GGAME
