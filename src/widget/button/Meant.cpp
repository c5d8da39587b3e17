/*
 * Decides whether a press was meant for what is on screen now. hasChanged and standsFor note in
 * parts when a node last changed, and isMeantFor compares those times with the start of the press
 * for a button and all its ancestors. Apart from that, deliberately records each tap that acts in
 * lastTap, which it and endsDoubleTap use to recognise a second tap.
 */
#include "widget/button/Meant.h"

#include <optional>
#include <unordered_map>

#include "base/GTime.h"
#include "engine/scene/ime.h"

namespace GGAME {
namespace {

struct Part {
  engine::WeakPtr<engine::Node> node;  // another may soon lie at its address
  int64_t changed = 0;                 // when it did so last
  std::optional<std::string> what;     // it stands for
};
std::unordered_map<const engine::Node*, Part> parts;

// Finds or makes the entry of a node. Entries of dead nodes are swept out once the map outgrows
// its limit: if 200 of 257 survive, the next limit is 2 * 200 + 256 = 656.
Part& entryOf(engine::Node* node) {
  static size_t most = 256;
  if (parts.size() > most) {
    std::erase_if(parts, [](const auto& entry) { return !entry.second.node.get(); });
    most = 2 * parts.size() + 256;
  }
  Part& part = parts[node];
  // A new node at a dead one's address must not inherit its time or meaning.
  if (!part.node.get()) part = {node};
  return part;
}

int64_t now() { return GBASE::GTime::getCurrentTick(); }

struct {
  engine::WeakPtr<engine::Widget> button;
  int64_t time;
  engine::Vec2 place;
} lastTap{};

bool isSecondTap(engine::Vec2 place) {
  constexpr float doubleTapWidth = 20;
  const bool isSoon = now() >= lastTap.time && now() - lastTap.time < reactionTime;  // the clock may be set back
  return isSoon && place.distance(lastTap.place) < doubleTapWidth;
}

}  // namespace

void hasChanged(engine::Node* part) {
  if (part) entryOf(part).changed = now();
}

void standsFor(engine::Node* part, const std::string& what) {
  // An unset optional equals no string, so the first call for a node counts as a change.
  if (!part || entryOf(part).what == what) return;
  entryOf(part).what = what;
  hasChanged(part);
}

bool isMeantFor(const engine::Node* button) {
  const int64_t pressed = engine::Input::pressTime();
  for (const engine::Node* node = button; node; node = node->parent()) {
    const auto found = parts.find(node);
    if (found == parts.end() || !found->second.node.get()) continue;
    const int64_t changed = found->second.changed;
    // If the change came at 1000 and reactionTime were 200, a press begun at 1199 would be refused
    // and one at 1200 accepted. One fresh ancestor is enough to refuse.
    if (changed <= now() && pressed < changed + reactionTime) return false;  // the clock may be set back
  }
  return true;
}

std::function<void(engine::Widget*)> deliberately(std::function<void()> act, Repeats repeats) {
  return [act = std::move(act), repeats](engine::Widget* button) {
    const engine::Vec2 place = button->touchPosition();
    if (isSecondTap(place) && (button != lastTap.button.get() || repeats == Repeats::No)) return;
    if (!isMeantFor(button)) return;
    // Set before act(), which may remove the button; endsDoubleTap relies on this record
    // afterwards. Refused taps leave it alone.
    lastTap = {button, now(), place};
    act();
  };
}

bool endsDoubleTap(engine::Vec2 place) {
  const engine::Widget* button = lastTap.button.get();
  const bool isGone = !button || !button->isOnStage() || engine::TextInput::isHidden(*button);
  return isGone && isSecondTap(place);
}

}  // namespace GGAME
