// A player who pushes or is pushed over several cells.
#pragma once

#include "base/GCell.h"

namespace GCORE {

class GPlayer;

class GPlayerPushMgr {
 public:
  explicit GPlayerPushMgr(GPlayer* owner) : owner_(owner) {}

  void pushTo(GCell from, GCell to, bool facing);  // or backwards
  bool onMoveEnd(GCell cell);                      // true: the step was its own, and it goes on
  bool isActive() const { return active_; }
  void clear() { active_ = false; }

 private:
  void stepFrom(GCell cell);
  void finish();

  GPlayer* owner_;
  GCell target_;
  bool active_ = false, facing_ = false;
};

}  // namespace GCORE
