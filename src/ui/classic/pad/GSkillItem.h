// One round button of the classic skill pad.
#pragma once

#include "ui/common/pad/SkillButton.h"

namespace GGAME {

class GSkillItem : public SkillButton {
 public:
  GSkillItem() : SkillButton({.shade = "ui/mobile/skill_cover.png", .holdTime = 1.8f, .holdSlack = {20, INFINITY}}) {}
};

}  // namespace GGAME
