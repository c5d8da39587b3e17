/*
 * Puts a chat box into a given place and drives it by keys: Enter opens it or sends, Up and Down
 * recall lines, and a slash starts a private answer. Sending and remembering are left to the
 * keeper's functions, so the box itself holds only the current text.
 */
#include "ui/common/chat/ChatInput.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "widget/AnswerKeys.h"

namespace key = engine::key;
namespace color = engine::color;

namespace GGAME {
namespace {

constexpr int longestLine = 40;
constexpr float letterHeight = 14;

}  // namespace

ChatInput* ChatInput::addTo(Node* place, Node* backdrop, Keeper keeper) {
  const auto made = engine::make<ChatInput>();
  ChatInput* box = made;
  box->keeper_ = std::move(keeper);
  const auto [width, height] = place->getContentSize();
  box->initBox("", fontPath, letterHeight, width, height, color::black, color::blue, color::black, false, 1);
  box->setFontColor(color::black);
  box->setBoxMaxLength(longestLine);
  box->setAnchorPoint({0, 0});
  box->focusCallback = [box, backdrop](GMyInputBox* self, bool editing) {
    if (editing) box->keeper_.opened();
    // The backdrop stays as long as there is text, even when the box is no longer being edited.
    backdrop->setVisible(editing || !self->getString().empty());
  };
  box->listen(engine::KeyHandlers{.pressed = [box](int pressed, engine::Event*) { box->onKeyPressed(pressed); },
                                  .released = [box](int released, engine::Event*) { box->onKeyReleased(released); }});
  place->addChild(made);
  return box;
}

void ChatInput::begin(const std::string& text) {
  // With nothing to recall, the text already standing in the box is kept.
  if (text.empty()) return;
  setString(text);
  openBoxKeyboard();
}

void ChatInput::onKeyPressed(int pressed) {
  if (isTypingOutside(*this)) return;
  if (pressed == key::Up) return recall(keeper_.earlier);
  if (pressed == key::Down) return recall(keeper_.later);
  if (!key::isEnter(pressed)) return;
  // The first Enter only opens the box; the next one sends.
  if (!isBoxKeyboard()) return openBoxKeyboard();
  // A line the keeper refuses stays in the box, though the keyboard closes either way.
  if (keeper_.send(getString())) setString("");
  closeBoxKeyboard();
}

/// A refused line is remembered, too, and stands here already.
void ChatInput::recall(const std::function<std::string()>& next) {
  const std::string line = next();
  // If the box holds "hi" and the first step returns "hi" again, a second step is taken, so the
  // key press does not seem to do nothing.
  begin(line == getString() ? next() : line);
}

void ChatInput::onKeyReleased(int released) {
  // Acting on the release means the box opens only after the slash has been pressed.
  if (released != key::Character + '/' || isBoxKeyboard() || isTypingOutside(*this)) return;  // there it is just typed
  const std::string partner = GMODEL::models()->getMessageModel()->getLastReceiver();
  // For a partner Ann the box starts with the private prefix, then "Ann" and a space, ready for
  // the message.
  if (!partner.empty()) begin(ChatPrefix::privateLine + partner + " ");
}

}  // namespace GGAME
