/*
 * Keeps the chat's lines as children of a scroll view and drops the oldest when full. Adding a
 * line restacks them all, then either follows the newest line or holds the reader's place.
 * hasChanged is called when other names may have come under the pointer.
 */
#include "ui/common/chat/ChatHistory.h"

#include <ranges>

#include "ui/common/Arrange.h"
#include "ui/common/chat/MessageContainer.h"
#include "widget/button/Meant.h"

namespace GGAME {

void tintLikePaper(engine::Node* parentOfLines) {
  parentOfLines->setCascadeColor(true);
  parentOfLines->setCascadeOpacity(true);
  parentOfLines->setColor({0xf0, 0xe4, 0xca});
  parentOfLines->setOpacity(235);
}

engine::RefPtr<ChatHistory> ChatHistory::create(engine::Size size, GMessageListInterface* list) {
  auto history = engine::create<ChatHistory>();
  history->list_ = list;
  history->setAnchorPoint({0, 0});
  history->setContentSize(size);
  history->setInnerContainerSize(size);
  history->setBarEnabled(false);
  tintLikePaper(history->innerContainer());
  return history;
}

void ChatHistory::add(const Message& message) {
  // Makes room first, so there are never more than mostLines. The line leaves the view before its
  // bare pointer is dropped.
  if (lines_.size() >= mostLines) {
    lines_.front()->removeFromParent();
    lines_.erase(lines_.begin());
  }
  const auto line = MessageContainer::create();
  line->listener = list_;
  line->setMessage(message, getContentSize().width);
  // Asked before the line is added, while lines_ still holds only what was there before.
  const bool isMore = isAllBy(line->speaker());
  addChild(line);
  lines_.push_back(line);

  // Measured before restacking changes the inner size. If 50 was hidden below and the new line is
  // 20 high, the offset becomes 70, but no more than the whole hidden height.
  const float hiddenBelow = -innerContainerPosition().y;
  stackRows(this, lines_);
  const float hidden = innerContainerSize().height - getContentSize().height;
  if (hiddenBelow >= 1)
    return setInnerContainerPosition({0, -std::min(hiddenBelow + line->getContentSize().height, hidden)});
  jumpToBottom();
  if (hidden > 0 && !isMore) hasChanged(this);  // other names have come under the pointer
}

void ChatHistory::showNewest() {
  if (innerContainerPosition().y > -1) return;
  jumpToBottom();
  hasChanged(this);
}

/// As far as the newest lines can be seen.
bool ChatHistory::isAllBy(const std::string& speaker) const {
  // Walks back from the newest line until the view's height is used up; an empty history counts as
  // all by the speaker.
  float room = getContentSize().height;
  for (const Node* line : lines_ | std::views::reverse) {
    if (room <= 0) break;
    if (static_cast<const MessageContainer*>(line)->speaker() != speaker) return false;
    room -= line->getContentSize().height;
  }
  return true;
}

}  // namespace GGAME
