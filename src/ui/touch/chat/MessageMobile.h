// The newest lines of the chat, in the HUD. A tap on them opens the chat panel.
#pragma once

#include "model/chat/MessageNotify.h"
#include "ui/common/chat/RecentLines.h"

namespace GGAME {

class MessageMobile : public RecentLines, public GMODEL::MessageNotify {
 public:
  /// It fills the parent and registers with the chat model.
  static engine::RefPtr<MessageMobile> create(engine::Node* parent) { return engine::create<MessageMobile>(parent); }
  using RecentLines::init;
  bool init(engine::Node* parent);

  void addMessage(const Message& message) override;
  bool sendMessage(const std::string& typed) override;
  std::string getLastReceiver() override { return ""; }
};

}  // namespace GGAME
