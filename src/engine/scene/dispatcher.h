// Brings events to listeners and widgets, front to back.
#pragma once

#include "engine/scene/event.h"

namespace engine {

struct Dispatcher {
  /// Handles everything that has arrived, in order. Once a scene change is asked for, the rest is dropped.
  static void handleEvents();
  static void setMouseEvents(bool on);
  static void cancelAllTouches();
  static void reset();
};

}  // namespace engine
