/*
 * Wraps an action in a button listener that drops the second tap of a double tap if it lands on
 * another button, or on the same one under Repeats::No.
 */
#include "widget/button/DoubleTap.h"

#include "base/GTime.h"

namespace GGAME {

constexpr int64_t doubleTapTime = 300;  // ms
constexpr float doubleTapWidth = 20;

std::function<void(engine::Widget*)> deliberately(std::function<void()> act, Repeats repeats) {
  return [act = std::move(act), repeats](engine::Widget* button) {
    // Being static, this is shared by all listeners made here, which is how one button learns of a
    // tap on another.
    static struct {
      engine::WeakPtr<engine::Widget> button;  // another may soon lie at its address
      int64_t time;
      engine::Vec2 place;
    } last{};
    const int64_t now = GBASE::GTime::getCurrentTick();
    const engine::Vec2 place = button->touchPosition();
    const bool isSoon = now >= last.time && now - last.time < doubleTapTime;  // the clock may be set back
    const bool isSecond = isSoon && place.distance(last.place) < doubleTapWidth;
    if (isSecond && (button != last.button.get() || repeats == Repeats::No)) return;
    // Only taps that act are remembered, so refused ones don't prolong the 300 ms.
    last = {button, now, place};
    act();
  };
}

}  // namespace GGAME
