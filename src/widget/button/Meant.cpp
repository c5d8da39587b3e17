#include "widget/button/Meant.h"

#include <algorithm>
#include <vector>

#include "base/GTime.h"

namespace GGAME {
namespace {

struct Change {
  engine::WeakPtr<engine::Node> part;  // another may soon lie at its address
  int64_t time;
};
std::vector<Change> changes;  // the last one of each part that still exists

bool holds(const engine::Node* part, const engine::Node* node) {
  while (node && node != part) node = node->parent();
  return node;
}

}  // namespace

void hasChanged(engine::Node* part) {
  if (!part) return;
  std::erase_if(changes, [part](const Change& old) { return !old.part.get() || old.part.get() == part; });
  changes.push_back({part, GBASE::GTime::getCurrentTick()});
}

bool isMeantFor(const engine::Node* button) {
  const int64_t pressed = engine::Input::pressTime(), now = GBASE::GTime::getCurrentTick();
  return std::ranges::none_of(changes, [=](const Change& change) {
    const bool wasToCome = pressed < change.time + reactionTime && change.time <= now;  // the clock may be set back
    return wasToCome && change.part.get() && holds(change.part.get(), button);
  });
}

std::function<void(engine::Widget*)> deliberately(std::function<void()> act, Repeats repeats) {
  constexpr float doubleTapWidth = 20;
  return [act = std::move(act), repeats](engine::Widget* button) {
    static struct {
      engine::WeakPtr<engine::Widget> button;
      int64_t time;
      engine::Vec2 place;
    } last{};
    const int64_t now = GBASE::GTime::getCurrentTick();
    const engine::Vec2 place = button->touchPosition();
    const bool isSoon = now >= last.time && now - last.time < reactionTime;  // the clock may be set back
    const bool isSecond = isSoon && place.distance(last.place) < doubleTapWidth;
    if (isSecond && (button != last.button.get() || repeats == Repeats::No)) return;
    if (!isMeantFor(button)) return;
    last = {button, now, place};
    act();
  };
}

}  // namespace GGAME
