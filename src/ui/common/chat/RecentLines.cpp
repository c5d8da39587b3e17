/*
 * Stacks passive chat lines from top to bottom and drops the oldest once they are pushed out
 * above.
 */
#include "ui/common/chat/RecentLines.h"

#include "ui/common/chat/ChatHistory.h"
#include "ui/common/chat/MessageContainer.h"
#include "ui/common/chat/Speakers.h"

namespace GGAME {

bool RecentLines::init() {
  if (!Layout::init()) return false;
  setName("chatLines");
  setClipping(true);
  setTouchEnabled(true);
  tintLikePaper(this);
  return true;
}

void RecentLines::add(const Message& message) {
  speakers::showBubble(message);
  const auto line = MessageContainer::create();
  // setMessage reads this while it lays the grounds.
  line->passive = true;
  line->setMessage(message, getContentSize().width);
  if (line->getContentSize().height == 0) return;  // it says nothing
  line->setAnchorPoint({0, 0});
  addChild(line);
  lines_.push_back(line);
  stackLines();
}

/// From the top while there is room; then each new line pushes the others up and out.
void RecentLines::stackLines() {
  const float height = getContentSize().height;
  float total = 0;
  for (Node* line : lines_) total += line->getContentSize().height;
  // With height 60 and four lines of 20, y starts at 80 and the lines land at 60, 40, 20 and 0;
  // the first is wholly outside and goes. One that sticks out in part stays and is clipped.
  float y = std::max(total, height);
  for (Node* line : lines_) line->setPosition(0, y -= line->getContentSize().height);
  while (!lines_.empty() && lines_.front()->position().y >= height) {
    lines_.front()->removeFromParent();
    lines_.erase(lines_.begin());
  }
}

}  // namespace GGAME
