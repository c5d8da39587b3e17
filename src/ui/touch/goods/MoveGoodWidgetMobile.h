// Drags goods with a finger. It hears of every touch before the windows do, and lets them have it too.
#pragma once

#include "ui/common/goods/GoodsHand.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class MoveGoodWidgetMobile : public GoodsHand {
 public:
  static engine::RefPtr<MoveGoodWidgetMobile> create() { return engine::create<MoveGoodWidgetMobile>(); }

  MoveGoodWidgetMobile() : GoodsHand(touchLook) {}
  bool init() override;
  void grip(Grip grip) override;
  void letGo() override;

 private:
  bool onBegan(const engine::Touch& touch, engine::Event& event);
  void onMoved(const engine::Touch& touch);
  void onEnded(const engine::Touch& touch);
  void onMoveEnd(engine::Vec2 point, bool tapped);
  bool follows(const engine::Touch& touch) const { return grip_ && touch.id == finger_; }

  std::optional<Grip> grip_;  // while there is one, other fingers don't count
  kit::Act secondTap_;        // what it does on the goods that the tip was about
  int finger_ = -1;
  int moveDistance_ = 0;  // the farthest that it has been from where it began
  bool dragBegun_ = false;
};

}  // namespace GGAME
