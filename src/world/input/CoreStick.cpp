/*
 * Turns a finger's position into a heading and shows it with a ball and an arrow. The holder calls
 * press, then pull for each movement, and letGo at the end; doMove passes the last heading on to
 * the player. A stick that isn't fixed jumps to the finger on press and returns home on letGo.
 */
#include "world/input/CoreStick.h"

#include <numbers>

#include "model/settings/GControllerSettingMenu.h"
#include "world/actors/hero/GPlayerHost.h"

using engine::Vec2;

namespace GGAME {

namespace {

constexpr float arrowPointsTo = 37.1376953125f;  // in its picture; degrees from the right, upward
constexpr int leastLifeToRun = 11;

bool isFixed() { return GControllerSettingMenu::getInstance()->isFixJoyStick(); }

GASSIST::Heading headingOf(Vec2 pull) {
  // The direction comes first, then its two neighbours on the circle of eight, so 0 has 7 and 1.
  constexpr GASSIST::Heading headings[] = {{0, 7, 1}, {1, 0, 2}, {2, 1, 3}, {3, 4, 2},
                                           {4, 5, 3}, {5, 6, 4}, {6, 7, 5}, {7, 0, 6}};
  // The limits are the tangents of 22.5 and 67.5 degrees, the edges between slices.
  return headings[GASSIST::directionOf(pull, 0.41421, 2.41421)];  // eight equal slices
}

}  // namespace

bool CoreStick::init(const Shape& shape) {
  if (!Sprite::init()) return false;
  shape_ = shape;
  setContentSize({shape.size, shape.size});
  // The ring, ball and arrow are children and would vanish with this sprite if they took over its
  // opacity.
  setCascadeOpacity(false);
  setOpacity(0);  // a picture that an owner gives it isn't seen

  background_ = addPicture("bg");
  background_->setScale(shape.size / std::max(background_->getContentSize().width, 1.f));
  ball_ = addPicture("ball");
  arrow_ = addPicture("arrow");
  // Has to follow the three pictures, which it moves and hides.
  letGo();
  return true;
}

engine::Sprite* CoreStick::addPicture(const std::string& part) {
  const auto sprite = Sprite::create();
  sprite->setPicture("csbMobile/game/joystick/joystick_" + part + ".png");
  sprite->setName(part);
  sprite->setPosition(origin());
  sprite->setScale(shape_.scale);
  addChild(sprite);
  return sprite;
}

void CoreStick::press(Vec2 finger) {
  if (!isFixed()) setPosition(parent()->toLocal(finger));
  showPressed(true);
}

bool CoreStick::pull(Vec2 finger) {
  const Vec2 pull = toLocal(finger) - origin();
  const float length = pull.length();
  // Below the dead zone the earlier heading and ball position stay. A fixed stick accepts even the
  // smallest pull.
  if (length < deadZone && !isFixed()) return false;
  // showArrow divides by the length, so a pull of zero must not get there.
  if (length > 0) showArrow(pull);
  heading_ = headingOf(pull);
  // With a reach of 83, a pull of 166 is halved, which keeps the ball on the ring and its
  // direction the same.
  ball_->setPosition(origin() + (length > shape_.reach ? pull * (shape_.reach / length) : pull));
  return true;
}

void CoreStick::letGo() {
  heading_ = {};
  setPosition(shape_.home);
  ball_->setPosition(origin());
  arrow_->setVisible(false);
  showPressed(false);
}

void CoreStick::showArrow(Vec2 pull) {
  arrow_->setPosition(origin() + pull * (shape_.arrowDistance / pull.length()));
  // A pull to the right has angle 0 and turns the picture by its full 37.1 degrees; one along the
  // picture's own slant turns it by none.
  arrow_->setRotation(arrowPointsTo - std::atan2(pull.y, pull.x) * 180 / std::numbers::pi_v<float>);
  arrow_->setVisible(true);
}

void CoreStick::showPressed(bool pressed) {
  background_->setOpacity(pressed ? 255 : 0);
  ball_->setOpacity(pressed ? 255 : 200);
}

void CoreStick::doMove(bool run) const {
  const auto [direction, vice1, vice2] = heading_;
  if (direction == GCORE::noDirection) return;
  auto* host = GCORE::GPlayerHost::getInstance();
  // With 10 hp or less a run becomes a walk in the same direction.
  run && host->hp >= leastLifeToRun ? host->goRun(direction, vice1, vice2) : host->goMove(direction, vice1, vice2);
}

}  // namespace GGAME
