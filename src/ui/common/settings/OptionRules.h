// What the pages of the settings take and list, however they look.
#pragma once

#include <optional>

#include "engine/ui/slider.h"
#include "model/settings/GControllerSettingMenu.h"
#include "ui/common/form/Fields.h"

namespace GGAME::option_rules {

struct BoxRule {
  int maxLength;
  int inputMode = CE::GMyInputBox::ModeNumeric;
  std::optional<form::Bounds> bounds{};  // without them it may be left empty
};

BoxRule boxRuleOf(EventSMType option);
/// Brings what was typed within the option's rule, and stores it. A number that was only erased comes back.
void storeBox(EventSMType option, CE::GMyInputBox* box);

/// It stores its percent when the ball is let go. The names of its three pictures begin with `pictures`.
engine::RefPtr<engine::Slider> makeSlider(EventSMType option, const std::string& pictures);

std::vector<std::string> skillsToPractise();  // of the player's own

std::string searchWordOf(const std::string& typed);
std::vector<const Goodstruct*> goodsOf(int type, const std::string& searchWord);

}  // namespace GGAME::option_rules
