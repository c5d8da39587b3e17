// Drags goods with a finger. It hears of every touch before the windows do, and lets them have it too.
#pragma once

#include <map>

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
  void pickUpWith(int finger);
  bool carries() const { return !isEmpty() && !fingers_.empty(); }

  struct Finger {
    Grip grip;
    int moveDistance = 0;  // the farthest that the finger has been from where it began
    bool dragBegun = false;
  };
  std::map<int, Finger> fingers_;  // on cells. While one carries something, others don't count
  kit::Act secondTap_;             // what the newest does on the goods that the tip was about
  int newest_ = -1;
};

}  // namespace GGAME
