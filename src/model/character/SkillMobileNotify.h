// What the skill model tells its view.
#pragma once

namespace GMODEL {

class SkillMobileNotify {
 public:
  virtual void clearChooseState() = 0;

 protected:
  ~SkillMobileNotify() = default;
};

}  // namespace GMODEL
