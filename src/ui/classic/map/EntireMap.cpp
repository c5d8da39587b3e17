/*
 * Lays the model's chart over the screen and turns touches into a cell of the map. A press shows
 * the cell under the finger, a move updates it, and lifting the finger walks there; a press
 * outside closes the map instead.
 */
#include "ui/classic/map/EntireMap.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"

using namespace engine;
using GCORE::GCell;

namespace GGAME {
namespace {
GMODEL::EnterMapModel* model() { return GMODEL::models()->getEnterMapModel(); }
}  // namespace

bool EntireMap::init() {
  if (!Layout::init()) return false;
  setName("fullMap");
  setContentSize(GMODEL::EnterMapModel::area);
  const auto [width, height] = getContentSize();
  kit::stretched(this, "ui/mobile/minimap_border.png", {{-3, -3}}, {width + 6, height + 6}, {{4, 4, 8, 8}});
  const auto location = CE::GLableOutline::createWithSystemFont("", fontPath, 20);
  location->setAnchorPoint({1, 0});
  addChild(location, 1200);
  location_ = location;
  listen(TouchHandlers{.began = [this](Touch* touch, Event* event) { return onPress(touch->location, event); },
                       .moved = [this](Touch* touch, Event*) { showLocation(touch->location); },
                       .ended = [this](Touch* touch, Event*) { onLift(touch->location); },
                       .swallow = true});
  setVisible(false);
  // Registered last, when the label that setVisible and the touches use exists.
  model()->notify = this;
  return true;
}

void EntireMap::setVisible(bool visible) {
  Layout::setVisible(visible);
  // Tests the label because a call may come before init has made it.
  if (location_ && !visible) location_->setVisible(false);
}

bool EntireMap::onPress(Vec2 world, Event* event) {
  if (!GASSIST::GSpriteTool::isVisible(this, 10)) return false;
  event->stop();
  isInside(world) ? showLocation(world) : close();
  // False after a press beside the map, which has just closed it, so no walk follows from that
  // touch.
  return isVisible();
}

void EntireMap::onLift(Vec2 world) {
  location_->setVisible(false);
  // The model can hide the map while the finger is down; then no walk starts.
  if (isVisible()) model()->walkTo(model()->chart.cellAt(toLocal(world)));
}

void EntireMap::showLocation(Vec2 world) {
  const GCell cell = model()->chart.cellAt(toLocal(world));
  location_->setVisible(cell != GCell::CellNull);
  location_->setString(GMODEL::locationText(cell));
  location_->setPosition(toLocal(world));
}

}  // namespace GGAME
