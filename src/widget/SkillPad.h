// What the game asks of the skill pad, which only the interfaces for fingers have. This one stands for none.
#pragma once

#include "base/KnownSkills.h"

namespace GGAME {

class SkillPad {
 public:
  virtual ~SkillPad() = default;

  virtual int getHangUpSkillId() const { return SKILL_NONE; }  // what a tap on the map or on somebody casts
  virtual void updateRefreshSkillCDTime(int /*skill*/) {}      // starts its cool-down
  virtual void updateUserLocalData() {}                        // fills the slots as the player left them
  virtual void updateDeleteSkill(int /*skill*/) {}             // takes a lost one out of its slots
  virtual void setSkillIdByIndex(int /*slot*/, int /*skill*/) {}
  virtual void setBigSkill(int /*skill*/) {}    // that of the big button
  virtual void loadDefMagicSkill() {}           // shows it
  virtual void setGuideAnim(bool /*shown*/) {}  // points a beginner to the pad
};

}  // namespace GGAME
