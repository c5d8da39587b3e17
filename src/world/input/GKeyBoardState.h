// The keys that are held down.
#pragma once

#include <utility>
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
  GGAME::SkillKey getNewSkillKey() const { return newSkillKey_; }
  GGAME::SkillKey takeSkillKey() { return std::exchange(newSkillKey_, GGAME::SkillKeyNone); }  // the last one, once

  bool isAnswered = false;  // since the last press: the player was told why the skill isn't cast

 private:
  GGAME::SkillKey skillKey(int key) const;  // none: it is no such key

  std::vector<int> pressedKeys_;
  GGAME::SkillKey newSkillKey_ = GGAME::SkillKeyNone;
};

}  // namespace GASSIST
