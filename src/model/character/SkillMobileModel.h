// Reaches the skill window.
#pragma once

#include "model/character/SkillMobileNotify.h"

namespace GMODEL {

class SkillMobileModel {
 public:
  SkillMobileNotify* notify = nullptr;

  void clearChooseState() {
    if (notify) notify->clearChooseState();
  }
};

}  // namespace GMODEL
