// Stands in for typed text and sound until their own files are here.
#include "engine/io/audio.h"
#include "engine/scene/ime.h"

#define STAND_IN __attribute__((weak))

namespace engine {

STAND_IN void Audio::update() {}

namespace TextInput {
STAND_IN IMEDelegate* attached() { return nullptr; }
STAND_IN void touchBegins(Vec2) {}
STAND_IN bool holdsBack(int, bool, bool) { return false; }
STAND_IN void keyPressed(int, bool, bool, bool) {}
STAND_IN void textTyped(Str) {}
STAND_IN void composing(Str) {}
STAND_IN void reset() {}
}  // namespace TextInput

}  // namespace engine
