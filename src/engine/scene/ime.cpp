#include "engine/scene/ime.h"

#include <SDL.h>

#include <algorithm>
#include <vector>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/gfx/viewport.h"
#include "engine/scene/director.h"
#include "engine/scene/event.h"

namespace engine {

namespace {
struct State {
  IMEDelegate* taker = nullptr;
  int session = 0, asked = 0;  // counts the takers; whose turn it was when the last key went to the listeners
  int64_t began = 0;           // when the taker was attached
  bool isListening = false;    // to the system's input method
  bool goesOn = false;         // whatever key is being handled
  std::string composition;     // what it shows for now
  std::string kept;            // of that, by the taker: some input methods send it nevertheless
  std::string textBefore;      // what the taker held when it was attached
  std::string clipboard;       // while there is no window
};
State& state() {
  static auto* only = new State;
  return *only;
}

/// The system's input method gets the keys first while somebody listens. Once nobody does, it forgets what it composes.
void listen(bool on) {
  state().isListening = on;
  if (Director::hasWindow()) on ? SDL_StartTextInput() : SDL_StopTextInput();
}

void setTaker(IMEDelegate* taker) {
  auto& s = state();
  s.taker = taker;
  ++s.session;
  s.began = Clock::now();
  s.composition.clear();
  s.textBefore = taker ? taker->getContentText() : "";
  listen(taker);
}

IMEDelegate* awake() {
  auto* taker = state().taker;
  return taker && !taker->isAsleep() ? taker : nullptr;
}

/// Then a press elsewhere was on its way, as the second one of a double click is.
bool hasJustBegun() {
  const int64_t now = Clock::now(), began = state().began;
  return began <= now && now < began + Input::reactionTime;  // the clock may be set back
}

bool typesCharacter(int key) { return key >= key::Character; }

struct Spared {
  WeakPtr<Node> node;
  bool isModal;

  bool owns(Vec2 world) const {
    const Node* shown = node.get();
    if (!shown || !shown->isOnStage() || TextInput::isHidden(*shown)) return false;
    const Size size = shown->getContentSize();
    return isModal || Rect{0, 0, size.width, size.height}.contains(shown->toLocal(world));
  }
};
std::vector<Spared>& spared() {
  static auto* all = new std::vector<Spared>;
  return *all;
}
}  // namespace

IMEDelegate::~IMEDelegate() {
  if (state().taker == this) setTaker(nullptr);
}

const Node* IMEDelegate::place() const { return dynamic_cast<const Node*>(this); }

bool IMEDelegate::attachWithIME() {
  auto& s = state();
  if (s.taker == this) return true;
  if (!canAttachWithIME()) return false;
  if (s.taker && !s.taker->detachWithIME()) return false;
  // Whoever was told that it is over may have attached another one: the later wish wins.
  if (s.taker) return s.taker == this;
  setTaker(this);
  didAttachWithIME();
  return true;
}

bool IMEDelegate::detachWithIME() {
  if (state().taker != this) return true;
  if (!canDetachWithIME()) return false;
  TextInput::keepComposition();
  if (state().taker != this) return true;  // who was asked or told has ended it already, or us
  setTaker(nullptr);
  didDetachWithIME();
  return true;
}

void IMEDelegate::keyTyped(int key, bool, bool, bool) {
  switch (key) {
    case key::Backspace:
      return deleteBackward();
    case key::Home:
    case key::KpHome:
    case key::End:
    case key::Up:
    case key::Down:
    case key::Left:
    case key::Right:
    case key::Delete:
    case key::Escape:
      return controlKey(key);
  }
}

namespace TextInput {

IMEDelegate* attached() { return state().taker; }

const Node* place() {
  const auto* taker = awake();
  return taker ? taker->place() : nullptr;
}

bool isTyping() {
  auto* taker = awake();
  if (!taker) return false;
  const std::string text = taker->getContentText();
  return !state().composition.empty() || (!text.empty() && text != state().textBefore);
}

void spare(Node* node, bool isModal) {
  std::erase_if(spared(), [](const Spared& old) { return !old.node.get(); });
  spared().push_back({node, isModal});
}

void nextFrame() {
  const auto& s = state();
  const bool isAwake = awake();
  if (s.isListening == isAwake) return;
  if (!isAwake) keepComposition();
  listen(isAwake);
}

void keepComposition() {
  auto& s = state();
  std::string text = std::exchange(s.composition, "");
  std::erase(text, ' ');  // they part the syllables, and nobody has typed them
  if (text.empty()) return;
  listen(false), listen(true);
  s.kept = text;
  auto* const taker = s.taker;
  taker->composing("");
  if (taker == s.taker) taker->insertText(text.data(), text.size());
}

void touchBegins(Vec2 world) {
  auto* taker = awake();
  if (!taker) return;
  if (taker->ownsTouch(world) || hasJustBegun()) return keepComposition();
  if (std::ranges::none_of(spared(), [=](const Spared& one) { return one.owns(world); })) taker->detachWithIME();
}

bool holdsBack(int key, bool ctrl, bool alt) {
  auto& s = state();
  s.asked = s.session;
  s.goesOn = false;
  s.kept.clear();
  const auto* taker = awake();
  if (!taker) return false;
  if (!s.composition.empty()) return true;
  if (ctrl && !alt && taker->ownsShortcut(key)) return true;
  // With Ctrl or Alt, letters are shortcuts. A digit is still meant for the text: one of them was let go a bit late.
  return key::isDigit(key) || (typesCharacter(key) && !ctrl && !alt);
}

void keyPressed(int key, bool repeated, bool ctrl, bool shift) {
  const auto& s = state();
  auto* taker = awake();
  if (!taker || !s.composition.empty()) return;
  if (!repeated && s.asked != s.session) return;            // a listener has opened this one by the same key
  taker->keyTyped(key, repeated || s.goesOn, ctrl, shift);  // one that repeats ends nothing, either
}

void goesOn() { state().goesOn = true; }

void textTyped(Str utf8) {
  auto& s = state();
  s.composition.clear();
  std::string text = utf8;
  std::erase_if(text, [](char c) { return c == '\n' || c == '\r'; });  // Enter is a key
  auto* taker = awake();
  if (!taker) return;
  taker->composing("");
  const bool isKept = text == std::exchange(s.kept, "");
  if (!text.empty() && !isKept && taker == s.taker) taker->insertText(text.data(), text.size());
}

void composing(Str utf8) {
  auto& s = state();
  auto* taker = awake();
  s.composition = taker ? utf8 : "";
  if (!utf8.empty()) s.kept.clear();
  if (taker) taker->composing(utf8);
}

void reset() { setTaker(nullptr); }

bool isHidden(const Node& node) {
  for (const Node* above = &node; above; above = above->parent()) {
    if (!above->isVisible()) return true;
  }
  return false;
}

void showCaret(Rect world) {
  if (!Director::hasWindow()) return;
  const Size picture = Director::visibleSize();
  const Vec2 low = Viewport::toWindow({world.x, world.y}, picture);
  const Vec2 high = Viewport::toWindow({world.x + world.width, world.y + world.height}, picture);
  const SDL_Rect box{int(low.x), int(Viewport::windowSize(picture).height - high.y), int(high.x - low.x),
                     int(high.y - low.y)};
  SDL_SetTextInputRect(&box);
}

std::string clipboard() {
  if (!Director::hasWindow()) return state().clipboard;
  char* text = SDL_GetClipboardText();
  const std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void setClipboard(Str text) {
  if (!Director::hasWindow()) {
    state().clipboard = text;
  } else if (SDL_SetClipboardText(text.c_str()) != 0) {
    log("the clipboard takes nothing: %s", SDL_GetError());
  }
}

}  // namespace TextInput
}  // namespace engine
