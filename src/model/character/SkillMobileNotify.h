// What the skill model tells its view.
#pragma once

#include "model/Notified.h"

namespace GMODEL {

class SkillMobileNotify : public Notify {
 public:
  virtual void clearChooseState() = 0;

 protected:
  ~SkillMobileNotify() = default;
};

}  // namespace GMODEL
