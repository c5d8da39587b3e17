/*
 * Builds the two sticks and passes touches on to StickFingers, which keeps track of the stick
 * being steered. A touch has to begin on a stick to be taken; its later moves and its end go to
 * fingers_ without another test of position.
 */
#include "world/input/DualJoyStick.h"

#include "widget/GSpriteTool.h"

using engine::Event;
using engine::Touch;
using GASSIST::GSpriteTool;

namespace GGAME {

bool DualJoyStick::init() {
  if (!Layout::init()) return false;
  setContentSize({555, 555});
  setTouchEnabled(true);
  walking_ = addStick("walk", {.size = 172, .reach = 83, .arrowDistance = 81, .scale = 2 / 3.f, .home = {105, 100}});
  running_ = addStick("run", {.size = 258, .reach = 124.5f, .arrowDistance = 121, .scale = 1, .home = {285, 230}});
  return true;
}

CoreStick* DualJoyStick::addStick(const char* name, const CoreStick::Shape& shape) {
  const auto stick = engine::create<CoreStick>(shape);
  stick->setName(name);
  addChild(stick);
  return stick;
}

GASSIST::InputAction DualJoyStick::getState() const {
  const CoreStick* steered = fingers_.steered();
  // No steered stick means no action, whatever headings the sticks hold.
  return !steered ? GASSIST::ActionNone : steered == running_ ? GASSIST::ActionRun : GASSIST::ActionWalk;
}

bool DualJoyStick::onTouchBegan(Touch* touch, Event*) {
  if (!GSpriteTool::worldPosInNode(this, touch->location)) return false;
  // The running stick is asked first and so gets a touch that lies on both.
  for (CoreStick* stick : {running_, walking_}) {
    if (!GSpriteTool::touchInObjectSprite(stick, touch)) continue;
    fingers_.land(*touch, *stick);
    return true;
  }
  // A touch on the panel beside the sticks isn't claimed.
  return false;
}

void DualJoyStick::onTouchMoved(Touch* touch, Event*) { fingers_.move(*touch); }
void DualJoyStick::onTouchEnded(Touch* touch, Event*) { fingers_.lift(*touch); }

}  // namespace GGAME
