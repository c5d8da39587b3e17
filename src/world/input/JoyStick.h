// The single stick: a light pull walks, a strong one runs.
#pragma once

#include "world/input/CoreStick.h"
#include "world/input/InputAction.h"

namespace GGAME {

class JoyStick : public CoreStick {
 public:
  static engine::RefPtr<JoyStick> create() { return engine::create<JoyStick>(); }
  bool init() override;

  GASSIST::InputAction getState() const { return state_; }
  void doWalk() const { doMove(false); }
  void doRun() const { doMove(true); }

 private:
  bool onTouchBegan(engine::Touch* touch);
  void onTouchMoved(engine::Touch* touch);
  void onTouchEnded(engine::Touch* touch);

  GASSIST::InputAction state_ = GASSIST::ActionNone;
  int finger_ = -1;  // of several, the last one steers
};

}  // namespace GGAME
