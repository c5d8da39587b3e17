// The chat panel, which slides in from the left: the lines so far, the switches of the channels, a box to write in.
#pragma once

#include <deque>

#include "ui/common/WindowFrame.h"
#include "widget/text/GMessageListInterface.h"

namespace GGAME {

class ChatHistory;
class GDialogListPopMenu;

class MessageChatMobile : public WindowFrame, public GMessageListInterface {
 public:
  static engine::RefPtr<MessageChatMobile> create() { return engine::create<MessageChatMobile>(); }
  static MessageChatMobile* running();  // that of the root, or null
  MessageChatMobile();
  bool init() override;

  void openDialog();  // or closes it; nothing while it slides
  void openView() override { openDialog(); }
  void addItem(const Message& message);

  void privateChat(const std::string& text);  // puts it into the box
  bool getInputText(std::string& out) const;  // false: the box is empty
  bool sendMessage(const std::string& typed);

  using GMessageListInterface::showDialog;
  void showDialog(Message message, engine::Vec2 world) override;
  void onPopMenuItemClick(int item);

 private:
  void onShown() override;
  void fillScreenHeight();
  void bindSwitches();
  void addInput();
  void addMenus();
  GDialogListPopMenu* addMenu(const std::vector<std::string>& texts, int z, std::function<void(int)> onItem);
  void slideTo(float x, Act then);
  void sendInput();

  ChatHistory* history_ = nullptr;
  std::deque<Message> unseen_;  // came while it was hidden; made into lines when it opens
  CE::GMyInputBox* inputBox_ = nullptr;
  GDialogListPopMenu *commandMenu_ = nullptr, *playerMenu_ = nullptr;
  Message menuMessage_;
  bool moving_ = false;
};

}  // namespace GGAME
