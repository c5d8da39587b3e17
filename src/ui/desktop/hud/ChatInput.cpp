/*
 * Handles the chat line from the keyboard: Enter opens the box, and Enter again sends its text and
 * closes it. Up and Down fetch other lines from the panel model, and a slash starts a private
 * chat. Keys are ignored while another text input is being edited.
 */
#include "ui/desktop/hud/ChatInput.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"

namespace key = engine::key;
namespace color = engine::color;

namespace GGAME {
namespace {

constexpr int longestLine = 40;
constexpr float letterHeight = 14;

auto* model() { return GMODEL::models()->getPanelModel(); }

}  // namespace

ChatInput* ChatInput::addTo(Node* place, Node* backdrop) {
  const auto made = engine::make<ChatInput>();
  ChatInput* box = made;
  const auto [width, height] = place->getContentSize();
  box->initBox("", fontPath, letterHeight, width, height, color::black, color::blue, color::black, false, 1);
  box->setFontColor(color::black);
  box->setBoxMaxLength(longestLine);
  box->setAnchorPoint({0, 0});
  // The backdrop hides only when the box is both idle and empty, so unsent text keeps it.
  box->focusCallback = [backdrop](GMyInputBox* self, bool editing) {
    backdrop->setVisible(editing || !self->getString().empty());
  };
  box->listen(engine::KeyHandlers{.pressed = [box](int pressed, engine::Event*) { box->onKeyPressed(pressed); },
                                  .released = [box](int released, engine::Event*) { box->onKeyReleased(released); }});
  place->addChild(made);
  return box;
}

// An empty text leaves the box alone, so what is already typed there stays.
void ChatInput::begin(const std::string& text) {
  if (text.empty()) return;
  setString(text);
  openBoxKeyboard();
}

// The attached input may be this very box, hence the last check; a sleeping one does not count.
bool ChatInput::isAnotherEdited() const {
  const auto* editor = engine::TextInput::attached();
  return editor && !editor->isAsleep() && !isBoxKeyboard();
}

void ChatInput::onKeyPressed(int pressed) {
  if (isAnotherEdited()) return;
  if (pressed == key::Up) return begin(model()->getPreContent());
  if (pressed == key::Down) return begin(model()->getNextContent());
  if (pressed != key::Enter && pressed != key::KpEnter) return;
  if (!isBoxKeyboard()) return openBoxKeyboard();
  // Copied first, because the next step empties the box.
  const std::string line = getString();
  setString("");
  closeBoxKeyboard();
  model()->sendMessage(line);
}

// By the time of the release the slash may already stand in the box. So an empty box and one with
// just the private prefix both count, while a longer text such as "and/or" does not.
void ChatInput::onKeyReleased(int released) {
  if (released != key::Character + '/' || isAnotherEdited()) return;
  const std::string typed = getString();  // a slash within a sentence is just that
  if (typed.empty() || typed == ChatPrefix::privateLine) model()->privateChat(model()->getLastReceiver());
}

}  // namespace GGAME
