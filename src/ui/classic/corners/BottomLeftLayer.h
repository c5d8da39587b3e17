// The corner of the sticks.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class DualJoyStick;
class JoyStick;

class BottomLeftLayer : public engine::Layer {
 public:
  bool init() override;
  // Needs init to have run, as it uses both sticks; afterwards exactly one of them is set visible.
  void setDualMode(bool dual);

  JoyStick* getJoyStick() const { return single_; }
  DualJoyStick* getDualStick() const { return dual_; }

 private:
  JoyStick* single_ = nullptr;
  DualJoyStick* dual_ = nullptr;
};

}  // namespace GGAME
