// A finger as a hand: it takes goods along once it has moved, and drops them where it lifts.
#pragma once

#include "engine/scene/event.h"
#include "ui/classic/goods/LayerDragBase.h"

namespace GGAME {

/// Every GoodsPanel can be dropped on, and passes its touches on to here.
class MobileDragLayer : public LayerDragBase {
 public:
  static MobileDragLayer* running() { return dynamic_cast<MobileDragLayer*>(LayerDragBase::running()); }

  /// The hand is the finger that came down last on goods or gold. What earlier ones go on doing means nothing.
  static void follow(const engine::Touch* touch) { finger_ = touch->id; }
  static bool follows(const engine::Touch* touch) { return finger_ == touch->id; }

  /// A touch has begun on a cell or on the gold; with no place only its way is measured.
  void onReadyDragStart(DropCode place, engine::Vec2 point);
  void onDragMove(engine::Vec2 point);
  bool onDragEnd(engine::Vec2 point);            // true: it carried something
  engine::Vec2 start() const { return start_; }  // of the touch
  bool hasMoved() const { return moved_; }       // too far for a tap
  bool isBlocked() const { return isAsking && isAsking(); }
  void stopDrag(bool showSource) override;
  void letGo() override;

  // The root says
  std::function<bool(engine::Vec2 world)> isOnInterface;
  std::function<bool()> isAsking;  // a question covers all panels

 private:
  void onDragStart();
  void handleTouchUp(engine::Vec2 point);

  static constexpr int nobodys = -1;
  static inline int finger_ = nobodys;

  DropCode touched_;
  GCORE::SeenGoods seen_;  // there
  engine::Vec2 start_;
  bool moved_ = false;
};

}  // namespace GGAME
