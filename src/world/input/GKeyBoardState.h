// The keys that are held down.
#pragma once

#include "base/Pending.h"

namespace GASSIST {

class GKeyBoardState {
 public:
  bool getShiftPressed() const { return getKeyPressed(12); }
  bool getCtrlPressed() const { return getKeyPressed(14); }
  bool getAltPressed() const { return getKeyPressed(16); }
  bool getKeyPressed(int /*key*/) const {
    PENDING();
    return false;
  }
};

}  // namespace GASSIST
