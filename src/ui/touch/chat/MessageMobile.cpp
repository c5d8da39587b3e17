/*
 * Passes each chat message on to the chat panel, if there is one, and to the short list in the
 * HUD.
 */
#include "ui/touch/chat/MessageMobile.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "ui/touch/chat/MessageChatMobile.h"

namespace GGAME {

bool MessageMobile::init(engine::Node* parent) {
  if (!RecentLines::init()) return false;
  setContentSize(parent->getContentSize());
  parent->addChild(this);
  // The function itself is handed over, not its result, so the panel is looked up when needed and
  // may not exist yet.
  SlidingChat::openFrom(this, MessageChatMobile::running);
  GMODEL::models()->getMessageModel()->addNotify(this);
  return true;
}

void MessageMobile::addMessage(const Message& message) {
  if (auto* panel = MessageChatMobile::running()) panel->addItem(message);
  add(message);
}

bool MessageMobile::sendMessage(const std::string& typed) {
  auto* panel = MessageChatMobile::running();
  // Without a panel nothing is sent and the answer is false.
  return panel && panel->sendMessage(typed);
}

}  // namespace GGAME
