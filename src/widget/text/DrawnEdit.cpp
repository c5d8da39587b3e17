/*
 * Turns focus, key and mouse events into the editing steps that a derived editor implements. A
 * click inside takes the focus, which moves the keyboard here from the editor that had it; from
 * then on update blinks the caret and repeats a held key. Before a key or click acts, finishInput
 * lets the derived class settle text still waiting, so that positions refer to the final text.
 */
#include "widget/text/DrawnEdit.h"

#include <algorithm>

#include "widget/button/Meant.h"

using namespace engine;

namespace CE {

void DrawnEdit::setFocus() {
  if (std::exchange(hasFocus_, true)) return;
  takeKeyboard();
  showCaret();
  attachWithIME();
  GGAME::hasChanged(this);
  tellFocus(true);
}

void DrawnEdit::killFocus() {
  if (!hasFocus_) return;
  TextInput::keepComposition();
  // Keeping the composition may itself have ended the focus, hence the second check. The flag has
  // to be down before detachWithIME, because didDetachWithIME calls killFocus again.
  if (!std::exchange(hasFocus_, false)) return;
  finishInput();
  repeat_.clearAction();
  leaveKeyboard();
  showCaret();
  detachWithIME();
  tellFocus(false);
}

void DrawnEdit::update(float dt) {
  if (!hasFocus_) return;
  // Losing the focus may destroy the editor, so nothing may follow.
  if (isAsleep()) return killFocus();
  if (blink_.update(dt)) cursor_->setOpacity(cursor_->opacity() ? 0 : 255);
  if (const Key key = repeat_.update(dt)) press(key);
}

void DrawnEdit::listenThrough(Node* owner) {
  owner->listen(MouseHandlers{.down = std::bind_front(&DrawnEdit::onMouseDown, this),
                              .up = std::bind_front(&DrawnEdit::onMouseUp, this),
                              .move = std::bind_front(&DrawnEdit::onMouseMove, this)});
  owner->listen(KeyHandlers{.pressed = std::bind_front(&DrawnEdit::onKeyPressed, this),
                            .released = std::bind_front(&DrawnEdit::onKeyReleased, this)});
}

// Keys

bool DrawnEdit::takesKey(int pressed) const {
  return hasFocus_ && !isAsleep() && !std::ranges::count(passKeys, pressed);
}

void DrawnEdit::onKeyPressed(int pressed, Event* event) {
  // Noted before the filter, because Ctrl may be among passKeys and would otherwise go unseen.
  if (pressed == key::LeftCtrl) ctrlHeld_ = true;
  if (!takesKey(pressed)) return;
  event->stop();
  finishInput();
  if (const Key key = GEditAction::ofKey(pressed)) {
    // The press below acts at once; repeats follow after 0.2, then 0.1, then at intervals of 0.01.
    repeat_.setAction(key, 0.2f);
    press(key);
  } else if (pressed == key::Home || pressed == key::End) {
    moveToEnd(pressed == key::End);
  } else if (key::isEnter(pressed)) {
    takeEnter();
  } else if (ctrlHeld_ && pressed == key::Character + 'A') {
    doSelectAll();
  } else if (ctrlHeld_ && pressed == key::Character + 'X') {
    doCut();
  }
}

void DrawnEdit::onKeyReleased(int released, Event* event) {
  if (released == key::LeftCtrl) ctrlHeld_ = false;
  if (!takesKey(released)) return;
  event->stop();
  repeat_.clearAction();
}

// The mouse

bool DrawnEdit::contains(Vec2 world) const {
  const Size size = getContentSize();
  return Rect{0, 0, size.width, size.height}.contains(toLocal(world));
}

void DrawnEdit::onMouseDown(MouseEvent* event) {
  if (isAsleep()) return;
  if (!contains(event->location())) return GGAME::isMeantFor(this) ? killFocus() : void();
  // setFocus ends in tellFocus, which may drop the last other reference.
  const RefPtr<Node> held(this);
  setFocus();
  if (event->button != 0) return;
  finishInput();
  moveTo(event->location(), false);
  event->stop();
  dragging_ = true;
}

void DrawnEdit::onMouseMove(MouseEvent* event) {
  // There is no test for the bounds, so a drag that leaves the editor goes on selecting.
  if (!dragging_ || isAsleep()) return;
  event->stop();
  moveTo(event->location(), true);
}

}  // namespace CE
