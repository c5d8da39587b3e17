/*
 * Receives each message from the chat model and passes it to the chat panel and to its own short
 * list. The panel is looked up anew for each call, since there may be none.
 */
#include "ui/classic/chat/GMessageListMobile.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "ui/classic/chat/GDialogChatMobile.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

namespace GGAME {
namespace {

GMODEL::MessageModel* model() { return GMODEL::models()->getMessageModel(); }

GDialogChatMobile* chatPanel() {
  auto* root = GLayer_GameUIMobile::running();
  return root ? root->getDialogChatMobile() : nullptr;
}

}  // namespace

bool GMessageListMobile::init() {
  if (!RecentLines::init()) return false;
  SlidingChat::openFrom(this, chatPanel);
  model()->addNotify(this);
  return true;
}

void GMessageListMobile::addItem(const Message& message) {
  if (auto* panel = chatPanel()) {
    // A filtered line is dropped before either list gets it. Without a panel there are no filters,
    // and the line is still added here.
    if (panel->isFilteredOut(message.type)) return;
    panel->addItem(message);
  }
  add(message);
}

bool GMessageListMobile::sendMessage(const std::string& typed) {
  auto* panel = chatPanel();
  return panel && panel->sendMessage(typed);
}

std::string GMessageListMobile::getLastReceiver() { return model()->getLastReceiver(); }

}  // namespace GGAME
