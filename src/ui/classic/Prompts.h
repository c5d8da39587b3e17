// The classic dialogs, each in one call.
#pragma once

#include <functional>
#include <string>

#include "widget/text/GMyInputBox.h"

namespace GGAME::Prompts {

using Act = std::function<void()>;

void tell(const std::string& text);
void confirm(const std::string& question, Act onYes, Act onNo = {});
/// An empty answer isn't handed on. A length of 0 leaves the dialog's own limit.
void ask(const std::string& question, int maxLength, std::function<void(const std::string&)> onAnswer,
         int inputMode = CE::GMyInputBox::ModeSingleLine);

}  // namespace GGAME::Prompts
