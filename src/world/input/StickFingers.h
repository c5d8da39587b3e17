// The fingers on one or two sticks.
#pragma once

#include <vector>

#include "engine/scene/event.h"

namespace GGAME {

class CoreStick;

/// The first steers until another one pulls. When that one lifts, the one before it steers on.
class StickFingers {
 public:
  void land(const engine::Touch& touch, CoreStick& stick);
  void move(const engine::Touch& touch);
  void lift(const engine::Touch& touch);

  CoreStick* steered() const { return fingers_.empty() ? nullptr : fingers_.back().stick; }

 private:
  struct Finger {
    engine::Touch touch;
    CoreStick* stick;
  };
  void steerOn() const;

  std::vector<Finger> fingers_;  // the last one steers
};

}  // namespace GGAME
