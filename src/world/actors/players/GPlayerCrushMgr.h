// A charge that bounces off: toward a cell, and back to another.
#pragma once

#include "base/GCell.h"
#include "base/GSimpleTimer.h"

namespace GCORE {

class GPlayer;

class GPlayerCrushMgr {
 public:
  explicit GPlayerCrushMgr(GPlayer* owner) : owner_(owner) {}

  void crushToReturn(GCell returnCell, GCell target);
  bool onMoveEnd(GCell cell);  // true: the step was its own, and it goes on
  void update(float dt);
  void clear();

 private:
  enum class Phase { None, Charging, LastStep };

  void stepFrom(GCell cell);
  void bounce();

  GPlayer* owner_;
  GCell target_, returnCell_;
  Phase phase_ = Phase::None;
  GASSIST::GSimpleTimer impact_;  // cuts the last step short
};

}  // namespace GCORE
