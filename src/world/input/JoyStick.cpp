/*
 * Sets up the single stick and reads its pull as walking or running. Touches go to fingers_, which
 * presses, pulls and lets go of the stick; getState() then judges by the heading and the length of
 * the pull that result.
 */
#include "world/input/JoyStick.h"

#include "widget/GSpriteTool.h"

using engine::Event;
using engine::Touch;

namespace GGAME {

namespace {
constexpr CoreStick::Shape shape{.size = 258, .reach = 126, .arrowDistance = 121, .scale = 1, .home = {170, 200}};
constexpr float runThreshold = 64.5f;
}  // namespace

bool JoyStick::init() {
  if (!CoreStick::init(shape)) return false;
  // A cancelled touch is lifted like an ended one, or its finger would go on steering.
  const auto ended = [this](Touch* touch, Event*) { fingers_.lift(*touch); };
  listen(engine::TouchHandlers{.began =
                                   [this](Touch* touch, Event*) {
                                     // A touch that begins beside the stick is refused and never
                                     // lands.
                                     if (!GASSIST::GSpriteTool::worldPosInNode(this, touch->location)) return false;
                                     fingers_.land(*touch, *this);
                                     return true;
                                   },
                               .moved = [this](Touch* touch, Event*) { fingers_.move(*touch); },
                               .ended = ended,
                               .cancelled = ended,
                               .swallow = true});
  return true;
}

GASSIST::InputAction JoyStick::getState() const {
  if (heading().direction == GCORE::noDirection) return GASSIST::ActionNone;
  // A pull of exactly 64.5 still walks.
  return pullLength() > runThreshold ? GASSIST::ActionRun : GASSIST::ActionWalk;
}

}  // namespace GGAME
