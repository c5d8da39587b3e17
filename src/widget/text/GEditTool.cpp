/*
 * Provides the countdown behind held keys, blinking and delayed input, and keeps the one pointer
 * to the editor that has the keyboard. An editor calls takeKeyboard on gaining the focus and
 * leaveKeyboard on losing it.
 */
#include "widget/text/GEditTool.h"

#include <algorithm>

#include "base/GTime.h"
#include "engine/scene/event.h"

namespace CE {

GEditAction::GEditActionType GEditAction::ofKey(int pressed) {
  namespace key = engine::key;
  constexpr int keys[] = {key::Left, key::Right, key::Up, key::Down, key::Delete, key::Backspace};
  const int* found = std::ranges::find(keys, pressed);
  // Relies on the array having the same order as the enum from Left to Backspace.
  return found == std::end(keys) ? Idle : GEditActionType(Left + (found - keys));
}

void GEditAction::setAction(GEditActionType type, float interval) {
  type_ = type;
  interval_ = remaining_ = interval;
}

GEditAction::GEditActionType GEditAction::update(float dt) {
  if (type_ == Idle || (remaining_ -= dt) > 0) return Idle;
  if (type_ < Blink) interval_ = std::max(interval_ - 0.1f, 0.01f);
  remaining_ = interval_;
  return type_;
}

// The derived part is gone by now, so killFocus can't be called; just the pointer is cleared.
GMyEditSeries::~GMyEditSeries() { leaveKeyboard(); }

void GMyEditSeries::takeKeyboard() {
  auto*& focused = GEditTool::getInstance()->focusedEdit;
  // The old editor may clear the shared pointer here, so the new one is stored afterwards.
  if (focused) focused->killFocus();
  focused = this;
}

void GMyEditSeries::leaveKeyboard() {
  if (auto*& focused = GEditTool::getInstance()->focusedEdit; focused == this) focused = nullptr;
}

bool GEditTool::getEditDblclk() {
  const int64_t now = GBASE::GTime::getCurrentTick();
  const bool isSecond = now - lastClickTick_ <= 300;
  // Zero makes a third quick click start a new pair.
  lastClickTick_ = isSecond ? 0 : now;
  return isSecond;
}

}  // namespace CE
