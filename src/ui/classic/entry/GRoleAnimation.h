// The figure of a role: it breathes while it is chosen, and else stands as stone.
#pragma once

#include "ui/classic/entry/CharsetAnimation.h"

namespace GGAME {

class GRoleAnimation {
 public:
  enum GRoleAnimationType { Idle = 1, Fossilization, Fossilization2Idle, Idle2Fossilization };

  GRoleAnimation(engine::Node* host, engine::Vec2 position);
  void updateRoleAnimateType(GRoleAnimationType type, int occupation, int sex);
  void update(float dt);
  void stop();

 private:
  void play(GRoleAnimationType type);

  CharsetAnimation figure_, effect_;
  int occupation_ = 1, sex_ = 1;
};

}  // namespace GGAME
