/*
 * Builds an InputEvent from each call made by hand and hands it to the Dispatcher, so no listener
 * is told from within these functions, and events keep the order of the calls.
 */
#include "engine/scene/event.h"

#include "engine/scene/director.h"
#include "engine/scene/dispatcher.h"

namespace engine {

// Turns the downward count into an upward one: in a picture 720 high, a cursorY of -100 gives 620.
Vec2 MouseEvent::location() const { return {cursorX, cursorY + Director::visibleSize().height}; }

namespace Input {

int64_t pressTime() { return Dispatcher::pressTime(); }

void touchBegan(int id, Vec2 world) { Dispatcher::push({InputEvent::TouchBegan, id, world}); }

// Goes through push, since pushMove would let a later move replace this one.
void touchMoved(int id, Vec2 world) { Dispatcher::push({InputEvent::TouchMoved, id, world}); }

void touchEnded(int id, Vec2 world) { Dispatcher::push({InputEvent::TouchEnded, id, world}); }

void touchCancelled(int id) { Dispatcher::push({InputEvent::TouchCancelled, id}); }

void tap(Vec2 world) {
  touchBegan(0, world);
  touchEnded(0, world);
}

void mouseDown(int button, Vec2 world) { Dispatcher::push({InputEvent::MouseDown, button, world}); }

void mouseUp(int button, Vec2 world) { Dispatcher::push({InputEvent::MouseUp, button, world}); }

void mouseMove(Vec2 world) { Dispatcher::push({InputEvent::MouseMove, 0, world}); }

void scroll(Vec2 world, float y) { Dispatcher::push({InputEvent::Scroll, 0, world, {0, y}}); }

void keyDown(int key) { Dispatcher::push({InputEvent::KeyDown, key}); }

void keyUp(int key) { Dispatcher::push({InputEvent::KeyUp, key}); }

void text(Str utf8) { Dispatcher::push({InputEvent::Text, 0, {}, {}, utf8}); }

}  // namespace Input

}  // namespace engine
