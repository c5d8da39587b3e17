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
  const auto ended = [this](Touch* touch, Event*) { onTouchEnded(touch); };
  listen(engine::TouchHandlers{.began = [this](Touch* touch, Event*) { return onTouchBegan(touch); },
                               .moved = [this](Touch* touch, Event*) { onTouchMoved(touch); },
                               .ended = ended,
                               .cancelled = ended,
                               .swallow = true});
  return true;
}

bool JoyStick::onTouchBegan(Touch* touch) {
  if (!GASSIST::GSpriteTool::worldPosInNode(this, touch->location)) return false;
  finger_ = touch->id;
  press(touch->location);
  return true;
}

void JoyStick::onTouchMoved(Touch* touch) {
  if (touch->id == finger_ && pull(touch->location))
    state_ = pullLength() > runThreshold ? GASSIST::ActionRun : GASSIST::ActionWalk;
}

void JoyStick::onTouchEnded(Touch* touch) {
  if (touch->id != finger_) return;
  letGo();
  state_ = GASSIST::ActionNone;
}

}  // namespace GGAME
