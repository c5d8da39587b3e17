// The chat for the mouse: its lines, a scroll bar, and a menu on the names of players.
#pragma once

#include "model/chat/MessageNotify.h"
#include "ui/common/chat/ChatHistory.h"
#include "widget/menu/ListPopMenu.h"

namespace GGAME {

/// Its owner registers it with the chat model. The bar reaches 13 beyond its right edge.
class MessageList : public engine::Layout,
                    public PopMenuDelegate,
                    public GMessageListInterface,
                    public GMODEL::MessageNotify {
 public:
  static engine::RefPtr<MessageList> create(engine::Size size) { return engine::create<MessageList>(size); }
  using Layout::init;
  bool init(engine::Size size);

  void addItem(const Message& message);
  void addMessage(const Message& message) override { addItem(message); }
  bool sendMessage(const std::string& typed) override;
  std::string getLastReceiver() override;

  bool captureMouseEvent(engine::MouseEvent* event) override;
  using GMessageListInterface::showDialog;
  void showDialog(Message message, engine::MouseEvent* event) override;
  void dismissDialog(engine::MouseEvent* event) override;
  void onPopMenuItemClick(int index) override;

  ChatHistory* scrollView = nullptr;
  GScrollViewBarExtend* scrollBar = nullptr;  // hidden at first

 private:
  void addScrollBar();
  void addMenu();
  void onWheel(engine::MouseEvent* event);

  ListPopMenu* menu_ = nullptr;
  Message menuMessage_;
};

}  // namespace GGAME
