// Brings events to listeners and widgets, front to back.
#pragma once

#include "engine/scene/event.h"

namespace engine {

struct Dispatcher {
  /// Handles everything that has arrived, in order. Once a scene change is asked for, the rest is dropped.
  static void handleEvents();
  static void setMouseEvents(bool on);
  static void cancelAllTouches();
  /// This widget hears the rest of the touch too, after those that have claimed it so far. Once is enough.
  static void share(int touchId, Node* widget);
  static void reset();
};

}  // namespace engine
