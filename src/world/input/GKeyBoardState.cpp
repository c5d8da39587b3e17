/*
 * Keeps the held keys in the order of their presses, and apart from them the skill key of the last
 * press that was one. Modifiers are looked up in the same list, so Ctrl has to go down before F1
 * to change its meaning.
 */
#include "world/input/GKeyBoardState.h"

#include <algorithm>

#include "engine/scene/event.h"

namespace GASSIST {

namespace {
bool isPlain(int key) {  // no key that changes what others do
  return key != engine::key::LeftShift && key != engine::key::LeftCtrl && key != engine::key::LeftAlt;
}
}  // namespace

void GKeyBoardState::onKeyPressed(int key) {
  // Runs before the new key is added: with two plain keys held, the older one goes, so there are
  // two again.
  if (isPlain(key) && std::ranges::count_if(pressedKeys_, isPlain) > 1)
    pressedKeys_.erase(std::ranges::find_if(pressedKeys_, isPlain));
  pressedKeys_.push_back(key);
  isAnswered = false;
  if (const GGAME::SkillKey pressed = skillKey(key)) newSkillKey_ = pressed;
}

// Repeated presses can leave several copies of a key; one release removes them all.
void GKeyBoardState::onKeyReleased(int key) { std::erase(pressedKeys_, key); }

bool GKeyBoardState::getKeyPressed(int key) const { return std::ranges::count(pressedKeys_, key) > 0; }
bool GKeyBoardState::getShiftPressed() const { return getKeyPressed(engine::key::LeftShift); }
bool GKeyBoardState::getCtrlPressed() const { return getKeyPressed(engine::key::LeftCtrl); }
bool GKeyBoardState::getAltPressed() const { return getKeyPressed(engine::key::LeftAlt); }

GGAME::SkillKey GKeyBoardState::getPressedSkillKey() const {
  // With several held, the lowest wins, not the newest, and Ctrl counts as it is now, not as it
  // was at the press.
  for (int key = engine::key::F1; key <= engine::key::F8; ++key)
    if (getKeyPressed(key)) return skillKey(key);
  return GGAME::SkillKeyNone;
}

GGAME::SkillKey GKeyBoardState::skillKey(int key) const {
  if (key < engine::key::F1 || key > engine::key::F8) return GGAME::SkillKeyNone;
  // F1 gives 1, or 11 with Ctrl.
  return GGAME::SkillKey(key - engine::key::F1 + (getCtrlPressed() ? 11 : 1));
}

}  // namespace GASSIST
