// One round button of the skill pad.
#pragma once

#include "ui/common/pad/SkillButton.h"

namespace GGAME {

class SkillItemMobile : public SkillButton {
 public:
  SkillItemMobile() : SkillButton({.shade = "csbMobile/game/game_4.png", .holdTime = 1.2f, .holdSlack = {30, 30}}) {}
};

}  // namespace GGAME
