// The newest lines of the chat in the classic touch HUD. A tap on them opens the chat panel.
#pragma once

#include "model/chat/MessageNotify.h"
#include "ui/common/chat/RecentLines.h"

namespace GGAME {

/// It registers with the chat model; its owner gives it a size.
class GMessageListMobile : public RecentLines, public GMODEL::MessageNotify {
 public:
  static engine::RefPtr<GMessageListMobile> create() { return engine::create<GMessageListMobile>(); }
  bool init() override;

  void addItem(const Message& message);  // to the chat panel too, unless its filters drop it

 private:
  void addMessage(const Message& message) override { addItem(message); }
  bool sendMessage(const std::string& typed) override;
  std::string getLastReceiver() override;
};

}  // namespace GGAME
