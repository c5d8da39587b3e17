// Stands in for the dialogs of any interface, and keeps what was said last.
#pragma once

#include "widget/Dialogs.h"

struct SaidDialogs : GGAME::Dialogs {
  SaidDialogs() { setInstance(this); }
  void showMessage(GGAME::Notice notice) override { said = notice.text, yes = notice.onOk, about = notice.about; }
  void showQuestion(GGAME::Question question) override {
    said = question.text, yes = question.onYes, no = question.onNo, about = question.about;
  }
  void showPrompt(GGAME::Prompt prompt) override {
    said = prompt.text, proposed = prompt.initial, type = prompt.onAnswer, about = nullptr;  // it stays
  }
  void withdraw(const void* topic) override {
    if (topic && about == topic) said.clear(), yes = no = [] {};
  }

  std::string said, proposed;
  GGAME::Act yes, no;
  std::function<void(const std::string&)> type;
  const void* about = nullptr;
};
