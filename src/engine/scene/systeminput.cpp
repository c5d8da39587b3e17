/*
 * Translates SDL events into the engine's own input events. takeSystemEvent() picks a handler by
 * type; the handlers turn keys, buttons, fingers and window positions into the engine's numbers
 * and world places, and pass them to Input or Dispatcher. takeButton() and fingerOf() remember
 * state between events, so presses and releases must arrive in the order in which they happened.
 * FreshPresses tells which releases must wait, by comparing them with the presses noted before.
 */
#include "engine/scene/systeminput.h"

#include <SDL.h>

#include <algorithm>
#include <map>

#include "engine/gfx/viewport.h"
#include "engine/scene/director.h"
#include "engine/scene/dispatcher.h"
#include "engine/scene/ime.h"

namespace engine {

namespace {
struct PadKey {
  SDL_Keycode code;
  int move;  // while Num Lock is off
  char sign;
};
constexpr int same(char sign) { return key::Character + sign; }
// A move of 0 means no key at all: the pad's 5 does nothing while Num Lock is off. The last four
// give the same key either way.
constexpr PadKey pad[] = {{SDLK_KP_0, 0, '0'},
                          {SDLK_KP_1, key::End, '1'},
                          {SDLK_KP_2, key::Down, '2'},
                          {SDLK_KP_3, key::PageDown, '3'},
                          {SDLK_KP_4, key::Left, '4'},
                          {SDLK_KP_5, 0, '5'},
                          {SDLK_KP_6, key::Right, '6'},
                          {SDLK_KP_7, key::KpHome, '7'},
                          {SDLK_KP_8, key::Up, '8'},
                          {SDLK_KP_9, key::PageUp, '9'},
                          {SDLK_KP_PERIOD, key::Delete, '.'},
                          {SDLK_KP_PLUS, same('+'), '+'},
                          {SDLK_KP_MINUS, same('-'), '-'},
                          {SDLK_KP_MULTIPLY, same('*'), '*'},
                          {SDLK_KP_DIVIDE, same('/'), '/'}};

/// Our number of a key, 0 for those that nobody asks for.
int keyOf(const SDL_Keysym& pressed) {
  constexpr std::pair<SDL_Keycode, int> named[] = {{SDLK_ESCAPE, key::Escape},
                                                   {SDLK_AC_BACK, key::Back},
                                                   {SDLK_LSHIFT, key::LeftShift},
                                                   {SDLK_LCTRL, key::LeftCtrl},
                                                   {SDLK_LALT, key::LeftAlt},
                                                   {SDLK_KP_ENTER, key::KpEnter},
                                                   {SDLK_BACKSPACE, key::Backspace},
                                                   {SDLK_DELETE, key::Delete},
                                                   {SDLK_HOME, key::Home},
                                                   {SDLK_END, key::End},
                                                   {SDLK_PAGEUP, key::PageUp},
                                                   {SDLK_PAGEDOWN, key::PageDown},
                                                   {SDLK_UP, key::Up},
                                                   {SDLK_DOWN, key::Down},
                                                   {SDLK_LEFT, key::Left},
                                                   {SDLK_RIGHT, key::Right},
                                                   {SDLK_RSHIFT, key::RightShift},
                                                   {SDLK_RCTRL, key::RightCtrl},
                                                   {SDLK_RALT, key::RightAlt},
                                                   {SDLK_RETURN, key::Enter}};
  const SDL_Keycode code = pressed.sym;
  for (auto [system, ours] : named) {
    if (system == code) return ours;
  }
  if (code == SDLK_TAB) return pressed.mod & KMOD_SHIFT ? key::BackTab : key::Tab;
  // SDL numbers F1 to F12 in a row, and ours must run alike: F3 gives key::F1 + 2.
  if (code >= SDLK_F1 && code <= SDLK_F12) return key::F1 + (code - SDLK_F1);
  // SDL names letter keys by their small letters, while ours go by the capital, whether Shift is
  // held or not: 'a' is 97 and gives key::Character + 65.
  if (code >= 'a' && code <= 'z') return key::Character + code - 'a' + 'A';
  for (auto [system, move, sign] : pad) {
    if (system == code) return pressed.mod & KMOD_NUM ? key::Character + sign : move;
  }
  // SDL sets the mask bit in the codes of keys that have no character, so they end as 0 unless
  // found above.
  const bool typesCharacter = code >= ' ' && !(code & SDLK_SCANCODE_MASK);
  return typesCharacter ? key::Character + code : 0;
}

int buttonOf(uint8_t button) {
  return button == SDL_BUTTON_LEFT ? 0 : button == SDL_BUTTON_RIGHT ? 1 : button == SDL_BUTTON_MIDDLE ? 2 : -1;
}

/// Fingers count from 1, the lowest free number first: 0 is the mouse.
int fingerOf(SDL_FingerID finger, bool lifted) {
  static auto& numbers = *new std::map<SDL_FingerID, int>;
  const auto isTaken = [](int number) {
    return std::ranges::any_of(numbers, [number](auto& entry) { return entry.second == number; });
  };
  auto known = numbers.find(finger);
  if (known == numbers.end()) {
    // With fingers 1 and 2 down, lifting the first frees its number, and the next finger gets 1
    // again, not 3.
    int number = 1;
    while (isTaken(number)) ++number;
    known = numbers.emplace(finger, number).first;
  }
  // Read before erase() makes the iterator invalid.
  const int number = known->second;
  if (lifted) numbers.erase(known);
  return number;
}

Size windowSize() { return Viewport::windowSize(Director::visibleSize()); }

/// The system counts the window's pixels from the top.
Vec2 worldOf(float x, float y) { return Viewport::toPicture({x, windowSize().height - y}, Director::visibleSize()); }

/// In a window of another shape there are bars beside it. What is pressed there means nothing.
bool isOnPicture(float x, float y) {
  // The same turn of y as in worldOf(): in a window 600 high, 50 from the top is 550 from the
  // bottom.
  return Viewport::of(Director::visibleSize()).contains({x, windowSize().height - y});
}

void takeButton(const SDL_MouseButtonEvent& event) {
  // A bit outlives its press: a button pressed in a bar and let go over the picture gives no
  // mouseUp() either. One pressed on the picture and let go in a bar does, since only a press
  // changes the bit.
  static unsigned besideThePicture = 0;  // a bit for each button that went down there
  const int button = buttonOf(event.button);
  if (button < 0) return;
  const bool isPress = event.type == SDL_MOUSEBUTTONDOWN;
  const Vec2 place = worldOf(event.x, event.y);
  const unsigned bit = 1u << button;
  if (isPress) besideThePicture = isOnPicture(event.x, event.y) ? besideThePicture & ~bit : besideThePicture | bit;
  if (besideThePicture & bit) return;
  if (!isPress) return Input::mouseUp(button, place);
  Dispatcher::pushMove({InputEvent::MouseMove, 0, place});  // a window may have gone from under the resting mouse
  Input::mouseDown(button, place);
}

void takeFinger(const SDL_TouchFingerEvent& finger) {
  // SDL gives finger positions as shares of the window: 0.25 of a width of 800 is 200.
  const float x = finger.x * windowSize().width, y = finger.y * windowSize().height;
  const Vec2 place = worldOf(x, y);
  // Asked for each event, even a press beside the picture, so a finger keeps its number from the
  // first contact until it lifts.
  const int id = fingerOf(finger.fingerId, finger.type == SDL_FINGERUP);
  if (finger.type == SDL_FINGERDOWN && isOnPicture(x, y)) Input::touchBegan(id, place);
  if (finger.type == SDL_FINGERMOTION) Dispatcher::pushMove({InputEvent::TouchMoved, id, place});
  if (finger.type == SDL_FINGERUP) Input::touchEnded(id, place);
}

void takeKey(const SDL_KeyboardEvent& event) {
  const int key = keyOf(event.keysym);
  if (key == 0) return;
  // SDL sets repeat on the presses that a held key makes by itself.
  const auto kind = event.type == SDL_KEYUP ? InputEvent::KeyUp
                    : event.repeat          ? InputEvent::KeyRepeat
                                            : InputEvent::KeyDown;
  Dispatcher::push({kind, key});
}

/// What goes down or comes up, told by the event of its press. Others have none.
std::pair<uint32_t, int64_t> pressOf(const SDL_Event& event) {
  switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      // The scancode names the physical key, so press and release match even if the layout changes
      // between them.
      return {SDL_KEYDOWN, event.key.keysym.scancode};
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      return {SDL_MOUSEBUTTONDOWN, event.button.button};
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
      return {SDL_FINGERDOWN, event.tfinger.fingerId};
  }
  // Type 0 is no real event's type, so note() keeps nothing for such events and mustWait() finds
  // nothing.
  return {};
}
}  // namespace

bool Input::FreshPresses::mustWait(const SDL_Event& release) const {
  const auto press = pressOf(release);
  // A press never waits, nor does a release whose press is not among the noted ones. Letting go of
  // the left button, for instance, looks for SDL_MOUSEBUTTONDOWN with SDL_BUTTON_LEFT.
  if (release.type == press.first || std::ranges::count(presses_, press) == 0) return false;
  // While TextInput::place() gives something, key releases pass at once, but buttons and fingers
  // still wait.
  return release.type != SDL_KEYUP || !TextInput::place();  // who types may be faster than the frames
}

void Input::FreshPresses::note(const SDL_Event& press) {
  const auto made = pressOf(press);
  if (press.type == made.first) presses_.push_back(made);
}

void Input::takeSystemEvent(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      return takeButton(event.button);
    case SDL_MOUSEMOTION:
      // Unlike presses, moves are passed on from the bars beside the picture as well.
      return Dispatcher::pushMove({InputEvent::MouseMove, 0, worldOf(event.motion.x, event.motion.y)});
    case SDL_MOUSEWHEEL: {
      const Vec2 turned{event.wheel.preciseX, -event.wheel.preciseY};  // the system counts away from the user
      return Dispatcher::push({InputEvent::Scroll, 0, worldOf(event.wheel.mouseX, event.wheel.mouseY), turned});
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      return takeFinger(event.tfinger);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return takeKey(event.key);
    case SDL_TEXTINPUT:
      return text(event.text.text);
    case SDL_TEXTEDITING:
      return Dispatcher::push({InputEvent::Composition, 0, {}, {}, event.edit.text});
    case SDL_TEXTEDITING_EXT:
      Dispatcher::push({InputEvent::Composition, 0, {}, {}, event.editExt.text});
      // SDL allocates the text of this event and leaves it to the receiver to free. It is gone
      // after this line, so the event pushed must not depend on the pointer.
      return SDL_free(event.editExt.text);
  }
}

}  // namespace engine
