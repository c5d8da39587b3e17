// The chat panel, which slides in from the left: the lines so far, the switches of the channels, a box to write in.
#pragma once

#include "ui/common/WindowFrame.h"
#include "ui/common/chat/SlidingChat.h"

namespace GGAME {

class MessageChatMobile : public WindowFrame, public SlidingChat {
 public:
  static engine::RefPtr<MessageChatMobile> create() { return engine::create<MessageChatMobile>(); }
  static MessageChatMobile* running();  // that of the root, or null
  MessageChatMobile();
  bool init() override;

  void openView() override { openDialog(); }
  void privateChat(const std::string& text);  // begins a line with it
  bool getInputText(std::string& out) const;  // false: the box is empty

 private:
  void setShown(bool shown) override { shown ? showView() : closeView(); }
  bool say(const std::string& line) override;
  void onShown() override { showUnseen(); }
  void fillScreenHeight();
  void bindSwitches();
  void addInput();
};

}  // namespace GGAME
