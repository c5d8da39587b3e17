// The figure of the chosen role, which breathes; a role that was just chosen comes out of the stone first.
#pragma once

#include "world/effects/GDynamicAnimation.h"

namespace GGAME {

class HeroPreview : public CE::GDynamicAnimation {
 public:
  HeroPreview(engine::Node* parent, int breathFrameTime);  // ms
  void updateRoleAction(int occupation, int sex);          // breathes
  void updateRoleActionPer(int occupation, int sex);       // appears
  void updateRoleAnimateAct(int occupation, int sex);      // appears, then breathes

 private:
  void heroActionOver() { updateRoleAction(occupation_, sex_); }
  void play(PlayType playType, int frameTime);

  const int breathFrameTime_;
  int occupation_ = 1, sex_ = 1;
};

}  // namespace GGAME
