// The newest lines of the chat, in the HUD. A tap on them opens the chat panel.
#pragma once

#include <vector>

#include "engine/ui/layout.h"
#include "model/chat/MessageNotify.h"

namespace GGAME {

class MessageMobile : public engine::Layout, public GMODEL::MessageNotify {
 public:
  /// It fills the parent and registers with the chat model.
  static engine::RefPtr<MessageMobile> create(engine::Node* parent) { return engine::create<MessageMobile>(parent); }
  using Layout::init;
  bool init(engine::Node* parent);

  void addMessage(const Message& message) override;
  bool sendMessage(const std::string& typed) override;
  std::string getLastReceiver() override { return ""; }

 private:
  void stackLines();

  std::vector<Node*> lines_;  // the oldest first
};

}  // namespace GGAME
