// What the skill model tells its view.
#pragma once

#include "model/Notified.h"

namespace GMODEL {

class SkillMobileNotify : public Notify {
 public:
  virtual void clearChooseState() = 0;
  virtual void updateUserSkill() = 0;  // one was learned, lost or placed

 protected:
  ~SkillMobileNotify() = default;
};

}  // namespace GMODEL
