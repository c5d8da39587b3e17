#include "widget/AnswerKeys.h"

#include "engine/scene/ime.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr uint8_t endsText = 1;  // marks a key that a window has left to the text: no window beneath takes it either

const AnswerKeys::Answer& answerTo(int key, const AnswerKeys& keys) {
  static const AnswerKeys::Answer none;
  if (key::isEnter(key)) return keys.enter;
  return key == key::Escape ? keys.escape : key == key::Tab ? keys.tab : none;
}

bool endsTextOutside(int key, const Node& window, const AnswerKeys& keys) {
  const Node* annex = keys.annex ? keys.annex() : nullptr;
  return key != key::Tab && isTypingOutside(window) && (!annex || isTypingOutside(*annex));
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
    const auto& answer = answerTo(key, keys);
    if (answer && (event->mark == endsText || endsTextOutside(key, *window, keys))) {
      event->mark = endsText;
      return;
    }
    if (keys.isModal) event->stop();
    if (answer && answer()) event->stop();
  };
  window->listen(KeyHandlers{.pressed = pressed, .released = isModal ? released : KeyHandlers{}.released});
}

}  // namespace GGAME
