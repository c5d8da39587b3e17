// Stands in for the dialogs of any interface, and keeps what was said last.
#pragma once

#include "widget/Dialogs.h"

struct SaidDialogs : GGAME::Dialogs {
  SaidDialogs() { setInstance(this); }
  void showMessage(const std::string& text, GGAME::Act onOk) override { said = text, yes = onOk; }
  void showQuestion(GGAME::Question question) override {
    said = question.text, yes = question.onYes, no = question.onNo;
  }
  void showPrompt(GGAME::Prompt prompt) override {
    said = prompt.text, proposed = prompt.initial, type = prompt.onAnswer;
  }

  std::string said, proposed;
  GGAME::Act yes, no;
  std::function<void(const std::string&)> type;
};
