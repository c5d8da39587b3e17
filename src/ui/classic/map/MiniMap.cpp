/*
 * Shows the small map that the model hands over and passes input on it back to the model.
 * changeMapMode receives the chart and sets it in the corner; the other methods rely on that chart
 * for hits and for points in its space. Depending on the platform, either fingers or the mouse are
 * listened to: a finger opens the entire map, while the mouse switches the map or its opacity,
 * starts a trace, or shows the location under it.
 */
#include "ui/classic/map/MiniMap.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/map/EnterMapModel.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

// Compared with the button number of the event, so the order counts: 0, 1, 2.
enum MouseButton { Left, Right, Middle };

struct Form {
  float side;
  Vec2 corner;  // the upper right one of the charts
  GMODEL::MinimapNotify::Style style;
};
constexpr Form forMouse{210, {210, 210}, {.smallSide = 120, .dotSize = 3, .bigFit = GMODEL::WholeChart::Stretched}};
constexpr Form forFingers{280, {290, 290}, {.smallSide = 150, .dotSize = 6}};
constexpr float borderOutset = 2;

const Form& form() { return GGameMgr::isMobile() ? forFingers : forMouse; }
GMODEL::MinimapModel* model() { return GMODEL::models()->getMinimapModel(); }

}  // namespace

bool MiniMap::init() {
  if (!Sprite::init()) return false;
  setName("smallMap");
  setContentSize({form().side, form().side});
  border_ = kit::stretched(this, "ui/mobile/minimap_border.png", {}, {}, {{4, 4, 8, 8}});
  border_->setName("border");
  border_->setVisible(false);
  const auto location = CE::GLableOutline::createWithSystemFont("", fontPath, 12);
  location->setAnchorPoint({1, 1});
  addChild(location, 200);
  location_ = location;
  GGameMgr::isMobile() ? listenToFingers() : listenToMouse();
  // Set after border and label exist, since the model's calls use both.
  model()->notify = this;
  return true;
}

void MiniMap::changeState() { model()->changeState(); }

// What the model shows

MiniMap::Style MiniMap::chartStyle() const { return form().style; }

void MiniMap::changeMapMode(Sprite* holder, Mode mode) {
  face_ = holder;
  const auto [width, height] = holder->getContentSize();
  // Grows from the upper right corner to the left and down: a chart of 120 for the mouse starts at
  // 210 - 120 = 90, and its border at 88 with a side of 124.
  const Vec2 origin = form().corner - Vec2{width, height};
  holder->setPosition(origin);
  location_->setVisible(false);
  border_->setPosition(origin - Vec2{borderOutset, borderOutset});
  border_->setContentSize({width + 2 * borderOutset, height + 2 * borderOutset});
  showBorder();
  // Listeners get null when there is no picture, otherwise the chart itself.
  if (onMapChanged) onMapChanged(mode == NoPicture ? nullptr : holder);
}

/// It is the ground too, and would spoil a chart that one is to see through.
void MiniMap::showBorder() { border_->setVisible(isShowing() && face_->opacity() == 255); }

void MiniMap::updateLocationTips(const std::string& text, Vec2 point) {
  location_->setString(text);
  // The point lies in the chart's space, so the chart's position is added. The label is anchored
  // at its upper right and spreads to the left and down from there.
  location_->setPosition(face_->position() + point);
  location_->setVisible(true);
}

// Input

bool MiniMap::isHit(Vec2 world) const { return isShowing() && GASSIST::GSpriteTool::worldPosInNode(face_, world); }

void MiniMap::listenToFingers() {
  const auto ended = [this](Touch* touch, Event*) {
    // The finger must also be lifted over the chart; sliding off it cancels.
    if (isHit(touch->location)) GMODEL::models()->getEnterMapModel()->show();
  };
  listen(TouchHandlers{
      .began = [this](Touch* touch, Event*) { return isHit(touch->location); }, .ended = ended, .swallow = true});
}

void MiniMap::listenToMouse() {
  const auto down = [this](MouseEvent* event) {
    pressed_ = isHit(event->location());
    if (pressed_) event->stop();
  };
  listen(MouseHandlers{.down = down,
                       .up = [this](MouseEvent* event) { onMouseUp(event); },
                       .move = [this](MouseEvent* event) { onMouseMove(event); }});
}

void MiniMap::onMouseUp(MouseEvent* event) {
  // The press is forgotten wherever the button is released. An action needs both press and release
  // on the chart.
  if (!std::exchange(pressed_, false) || !isHit(event->location())) return;
  event->stop();
  if (event->button == Left) model()->switchMap();
  // The border depends on the opacity, so it is worked out again after the switch.
  if (event->button == Right) model()->switchOpacity(), showBorder();
  if (event->button == Middle) model()->startTrace(face_->toLocal(event->location()));
}

void MiniMap::onMouseMove(MouseEvent* event) {
  // Off the chart the label goes away and the event passes on untouched.
  if (!isHit(event->location())) return location_->setVisible(false);
  model()->showLocation(face_->toLocal(event->location()));
  event->stop();
  GGameMgr::getInstance()->setBlockMove(true);
}

}  // namespace GGAME
