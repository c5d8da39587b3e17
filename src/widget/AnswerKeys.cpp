#include "widget/AnswerKeys.h"

#include <algorithm>

#include "engine/scene/ime.h"
#include "engine/ui/editbox.h"

using namespace engine;

namespace GGAME {
namespace {

// Marks of a key that a window has left to others
constexpr uint8_t endsText = 1;    // an Escape: no window beneath closes, either
constexpr uint8_t beginsLine = 2;  // an Enter: no window beneath is confirmed, either

const AnswerKeys::Answer& answerTo(int key, const AnswerKeys& keys, uint8_t mark) {
  static const AnswerKeys::Answer none;
  if (key::isEnter(key)) return mark == beginsLine && !keys.isChat ? none : keys.enter;
  return key == key::Escape ? keys.escape : key == key::Tab ? keys.tab : none;
}

/// To the window with the text, or to the chat that it is about to open.
bool leavesEnter(bool isTypingElsewhere, bool* always, Event* event) {
  const bool isTyping = TextInput::isTyping();
  if (always && *always && !isTyping) {
    event->mark = beginsLine;
    TextInput::goesOn();  // the chat ends its own line
  }
  if (always && isTypingElsewhere && isTyping) *always = true;  // an empty box is only closed
  return isTypingElsewhere || (always && *always);
}

void collectBoxes(const Node& node, std::vector<EditBox*>& boxes) {
  for (const auto& child : node.children()) {
    if (!child->isVisible()) continue;
    if (auto* box = dynamic_cast<EditBox*>(child.get())) boxes.push_back(box);
    collectBoxes(*child, boxes);
  }
}

}  // namespace

bool isTypingOutside(const Node& window) {
  const Node* text = TextInput::place();
  const Node* above = text;
  while (above && above != &window) above = above->parent();
  return text && !above;
}

void answerKeys(Node* window, AnswerKeys keys) {
  const auto released = [window](int, Event* event) {
    if (!TextInput::isHidden(*window)) event->stop();
  };
  const bool isModal = keys.isModal;
  const auto pressed = [window, keys = std::move(keys)](int key, Event* event) {
    if (TextInput::isHidden(*window)) return;
    const bool isElsewhere = isTypingOutside(*window);
    if (key::isEnter(key) && leavesEnter(isElsewhere, keys.leavesEnter, event)) return;
    const auto& answer = answerTo(key, keys, event->mark);
    if (answer && key == key::Escape && (isElsewhere || event->mark == endsText)) {
      event->mark = endsText;
      return;
    }
    const bool isForBelt = keys.leavesDigits && *keys.leavesDigits && key::isDigit(key);
    if (keys.isModal && !isForBelt) event->stop();
    if (answer && answer()) event->stop();
  };
  window->listen(KeyHandlers{.pressed = pressed, .released = isModal ? released : KeyHandlers{}.released});
}

bool openNextBox(const Node& window) {
  std::vector<EditBox*> boxes;
  collectBoxes(window, boxes);
  const auto edited = std::ranges::find_if(boxes, &EditBox::isKeyboardOpen);
  if (edited == boxes.end()) return false;
  (edited + 1 == boxes.end() ? boxes.front() : edited[1])->enter();
  return true;
}

}  // namespace GGAME
