#include "widget/Dialogs.h"

namespace GGAME::dialogs {

void tell(const std::string& text, Act onOk, const void* about) {
  Dialogs::getInstance()->showMessage({text, std::move(onOk), about});
}

void ask(const std::string& text, Act onYes, Act onNo, const void* about) {
  Dialogs::getInstance()->showQuestion({text, std::move(onYes), std::move(onNo), about});
}

void prompt(Prompt prompt) { Dialogs::getInstance()->showPrompt(std::move(prompt)); }
void withdraw(const void* about) { Dialogs::getInstance()->withdraw(about); }

}  // namespace GGAME::dialogs
