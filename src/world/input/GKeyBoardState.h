// The keys that are held down.
#pragma once

#include <vector>

#include "world/skills/SkillId.h"

namespace GASSIST {

/// Besides Shift, Ctrl and Alt it knows of two at most, the last ones pressed.
class GKeyBoardState {
 public:
  void onKeyPressed(int key);
  void onKeyReleased(int key);

  bool getKeyPressed(int key) const;
  bool getShiftPressed() const;
  bool getCtrlPressed() const;
  bool getAltPressed() const;
  GGAME::SkillKey getPressedSkillKey() const;

  bool isAnswered = false;  // since the last press: the player was told why the skill isn't cast

 private:
  std::vector<int> pressedKeys_;
};

}  // namespace GASSIST
