// Reaches the skill window.
#pragma once

#include "model/character/SkillMobileNotify.h"

namespace GMODEL {

// Passes each call on to the registered view, and does nothing while there is none.
class SkillMobileModel {
 public:
  Notified<SkillMobileNotify> notify;

  void clearChooseState() {
    if (notify) notify->clearChooseState();
  }
  void updateUserSkill() {
    if (notify) notify->updateUserSkill();
  }
};

}  // namespace GMODEL
