// The single stick: a light pull walks, a strong one runs.
#pragma once

#include "world/input/CoreStick.h"
#include "world/input/InputAction.h"
#include "world/input/StickFingers.h"

namespace GGAME {

class JoyStick : public CoreStick {
 public:
  static engine::RefPtr<JoyStick> create() { return engine::create<JoyStick>(); }
  bool init() override;

  GASSIST::InputAction getState() const;
  void doWalk() const { doMove(false); }
  void doRun() const { doMove(true); }

 private:
  StickFingers fingers_;
};

}  // namespace GGAME
