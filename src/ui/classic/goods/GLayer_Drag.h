// The mouse as a hand: one click picks up, the next puts down, one on the map throws away, the right button puts back.
#pragma once

#include "ui/classic/goods/LayerDragBase.h"

namespace GGAME {

class GLayer_Drag : public LayerDragBase {
 public:
  static GLayer_Drag* running() { return dynamic_cast<GLayer_Drag*>(LayerDragBase::running()); }

  bool init() override;
  void execute(DropCode place, engine::Vec2 point);  // one click on a cell, or on the gold
  bool equipCanTouch(int position) const;            // is the hand empty, or do its goods fit there?

  std::function<bool(engine::MouseEvent*)> isOnInterface;  // the root says

 private:
  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
};

}  // namespace GGAME
