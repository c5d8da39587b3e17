// Brings events to listeners and widgets, front to back.
#pragma once

#include <vector>

#include "engine/scene/event.h"

namespace engine {

/// Something that has happened and waits for its frame.
struct InputEvent {
  enum Kind {
    TouchBegan,
    TouchMoved,
    TouchEnded,
    TouchCancelled,
    MouseDown,
    MouseUp,
    MouseMove,
    Scroll,
    KeyDown,
    KeyRepeat,
    KeyUp,
    Text,
    Composition,
    WindowLeft  // for another program's
  };
  Kind kind;
  int id = 0;  // of the touch, the button or the key
  Vec2 place;  // world point
  Vec2 scroll;
  std::string text;
};

struct Dispatcher {
  static void push(InputEvent event);
  static void pushMove(InputEvent event);  // the latest move counts: replaces one that came just before
  /// Handles everything that has arrived, in order. Once a scene change is asked for, the rest is dropped.
  static void handleEvents();
  static void setMouseEvents(bool on);
  static void cancelAllTouches();  // in their turn, as the system would
  /// This widget hears the rest of the touch too, after those that have claimed it so far. Once is enough.
  static void share(int touchId, Node* widget);
  static void reset();
  static int64_t pressTime();  // of the touch or the button that is being handled: when it went down

  // Told by the nodes
  static void orderChanged();        // who takes events, or who is in front of whom
  static void nodeLeft(Node& node);  // the stage: it loses its touches

 private:
  struct Takers;
  struct Claims;
  struct State;
  static State& state();
  static std::shared_ptr<const Takers> takers();
  static void collect(Node& node, Takers& found);
  static bool mayCall(const Listener& taker);
  static void handle(const InputEvent& event);
  static void touchBegan(int id, Vec2 place);
  static void touchContinued(int id, Vec2 place, InputEvent::Kind kind);
  static void tell(Listener& taker, Touch& touch, Event& event, InputEvent::Kind kind);
  static void forget(int id);
  static void mouse(const InputEvent& event, std::function<void(MouseEvent*)> MouseHandlers::* handler);
  static void keyDown(int key, bool repeated);
  static void tellKey(int key, std::function<void(int, Event*)> KeyHandlers::* handler);
};

}  // namespace engine
