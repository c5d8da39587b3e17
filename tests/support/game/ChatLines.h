// What the chat would show.
#pragma once

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"

struct ChatLines : GMODEL::MessageNotify {
  ChatLines() { model.addNotify(this); }
  void addMessage(const GGAME::Message& message) override { shown.push_back(message); }
  bool sendMessage(const std::string&) override { return false; }
  std::string getLastReceiver() override { return ""; }

  /// Since the last call, with those that still wait.
  std::vector<GGAME::Message> takeMessages() {
    for (int i = 0; i < 200; ++i) model.sendMessageInQueue(1);
    return std::exchange(shown, {});
  }
  std::vector<std::string> take() {
    std::vector<std::string> texts;
    for (const GGAME::Message& message : takeMessages()) texts.push_back(message.content);
    return texts;
  }

  GMODEL::MessageModel& model = *GMODEL::models()->getMessageModel();
  std::vector<GGAME::Message> shown;
};
