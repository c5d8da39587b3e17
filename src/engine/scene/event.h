// What the player does, and who listens to it.
#pragma once

#include <functional>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

struct Event {
  virtual ~Event() = default;
  void stop() { stopped_ = true; }
  bool isStopped() const { return stopped_; }
  uint8_t mark = 0;  // free for the client: 0 at the start of every dispatch, seen by all later takers

 private:
  bool stopped_ = false;
};

struct Touch {  // world points
  int id = 0;
  Vec2 location, previous, start;
  Vec2 delta() const { return location - previous; }
};

struct MouseEvent : Event {
  int button = -1;                 // 0 left, 1 right, 2 middle; of a move the held button, -1 when none is
  float cursorX = 0, cursorY = 0;  // cursorY is minus the distance from the top edge
  float scrollX = 0, scrollY = 0;  // scrollY above 0: towards the user, to what lies further down
  Vec2 location() const;           // the world point
};

struct TouchHandlers {
  std::function<bool(Touch*, Event*)> began;
  std::function<void(Touch*, Event*)> moved, ended, cancelled;
  bool swallow = false;
};
struct MouseHandlers {
  std::function<void(MouseEvent*)> down, up, move, scroll;
};
struct KeyHandlers {
  std::function<void(int key, Event*)> pressed, released;
};

/// Lives with the node that made it, Node::listen.
struct Listener : Ref {
  void setEnabled(bool enabled) { enabled_ = enabled; }
  void setSwallow(bool swallow) { touch_.swallow = swallow; }
  void remove();

 private:
  friend struct Node;
  friend struct Dispatcher;
  enum Kind { ForTouches, ForMouse, ForKeys, Widget };  // the last stands for the node itself, its TouchTarget

  Node* node_ = nullptr;  // null once removed
  Kind kind_ = ForTouches;
  bool enabled_ = true;
  TouchHandlers touch_;
  MouseHandlers mouse_;
  KeyHandlers keys_;
};

namespace key {
enum : int {
  Escape = 6,
  Back = 6,
  Tab = 8,
  BackTab = 9,
  LeftShift = 12,
  LeftCtrl = 14,
  LeftAlt = 16,
  KpEnter = 35,
  F1 = 47,
  F2,
  F3,
  F4,
  F5,
  F6,
  F7,
  F8,
  F9,
  F10,
  F11,
  F12,
  Backspace = 101,
  Delete,
  Home,
  End,
  PageUp,
  PageDown,
  Up,
  Down,
  Left,
  Right,
  RightShift,
  RightCtrl,
  RightAlt,
  KpHome,
  Enter = 164,
  Character = 200  // a key that types c without Shift is Character + c, letters as capitals
};
constexpr bool isEnter(int key) { return key == Enter || key == KpEnter; }
constexpr bool isDigit(int key) { return key >= Character + '0' && key <= Character + '9'; }
}  // namespace key

namespace Input {
int64_t pressTime();                          // when the touch or the click began that is being handled
inline constexpr int64_t reactionTime = 300;  // ms; nobody means what has been in sight for less

// Input by hand; it joins the queue of real events and is handled by the next frame.
void touchBegan(int id, Vec2 world);
void touchMoved(int id, Vec2 world);
void touchEnded(int id, Vec2 world);
void touchCancelled(int id);
void tap(Vec2 world);
void mouseDown(int button, Vec2 world);
void mouseUp(int button, Vec2 world);
void mouseMove(Vec2 world);
void scroll(Vec2 world, float y);
void keyDown(int key);
void keyUp(int key);
void text(Str utf8);
}  // namespace Input

}  // namespace engine
