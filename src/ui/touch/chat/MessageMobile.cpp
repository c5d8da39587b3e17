#include "ui/touch/chat/MessageMobile.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "ui/common/chat/ChatHistory.h"
#include "ui/common/chat/Speakers.h"
#include "ui/touch/chat/MessageChatMobile.h"
#include "widget/text/MessageContainer.h"

namespace GGAME {

bool MessageMobile::init(engine::Node* parent) {
  if (!Layout::init()) return false;
  setName("chatLines");
  setContentSize(parent->getContentSize());
  setClipping(true);
  setTouchEnabled(true);
  tintLikePaper(this);
  parent->addChild(this);
  UITools::addNodeClickListener(this, [](Widget*) {
    UITools::playClick(UITools::SoundSmall);
    if (auto* panel = MessageChatMobile::running()) panel->openDialog();
  });
  GMODEL::models()->getMessageModel()->addNotify(this);
  return true;
}

void MessageMobile::addMessage(const Message& message) {
  if (auto* panel = MessageChatMobile::running()) panel->addItem(message);
  speakers::showBubble(message);

  const auto line = MessageContainer::create();
  line->passive = true;
  line->setMessage(message, getContentSize().width);
  if (line->getContentSize().height == 0) return;  // it says nothing
  line->setAnchorPoint({0, 0});
  addChild(line);
  lines_.push_back(line);
  stackLines();
}

/// From the top while there is room; then each new line pushes the others up and out.
void MessageMobile::stackLines() {
  const float height = getContentSize().height;
  float total = 0;
  for (Node* line : lines_) total += line->getContentSize().height;
  float y = std::max(total, height);
  for (Node* line : lines_) line->setPosition(0, y -= line->getContentSize().height);
  while (!lines_.empty() && lines_.front()->position().y >= height) {
    lines_.front()->removeFromParent();
    lines_.erase(lines_.begin());
  }
}

bool MessageMobile::sendMessage(const std::string& typed) {
  auto* panel = MessageChatMobile::running();
  return panel && panel->sendMessage(typed);
}

}  // namespace GGAME
