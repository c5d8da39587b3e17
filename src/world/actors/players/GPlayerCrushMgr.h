// A charge that bounces off: toward a cell, and back to another.
#pragma once

#include "base/GCell.h"

namespace GCORE {

class GPlayer;

class GPlayerCrushMgr {
 public:
  explicit GPlayerCrushMgr(GPlayer* owner);

  void crushToReturn(GCell returnCell, GCell target);
  bool onMoveEnd(GCell cell);  // true: the step was its own, and it goes on
  void update(float dt);
  void clear();
};

}  // namespace GCORE
