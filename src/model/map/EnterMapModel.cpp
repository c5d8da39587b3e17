/*
 * Fills the window of the whole map and turns a chosen point into a walk. Entering a map resets
 * everything, hangs the chart into the view and shows the picture. After that showLocation
 * remembers a cell, startTrack walks there, and the track callbacks redraw the path until it ends.
 */
#include "model/map/EnterMapModel.h"

#include <utility>

#include "model/ModelManager.h"
#include "widget/UITools.h"
#include "widget/text/GLableOutline.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace GCORE;

namespace GMODEL {

void EnterMapModel::onEnterMap(GMap* map) {
  onLeaveMap();
  if (!notify) return;
  chart.holder()->removeFromParent();  // the view may be a new one
  notify->addMapSprite(chart.holder());
  const auto picture = Chart::of(map);
  if (!picture) return notify->setMapVisible(false);
  chart.show(*picture);
  chart.placeHost(GPlayerHost::getInstance()->getPosition());
}

void EnterMapModel::onLeaveMap() {
  chart.clear();
  chosen_ = GCell::CellNull;
  hideLabel();
}

void EnterMapModel::show() {
  if (notify && chart.isShown()) notify->setMapVisible(true);
}

void EnterMapModel::showLocation(engine::Vec2 point) {
  chosen_ = chart.cellAt(point);
  chosen_ == GCell::CellNull ? hideLabel() : showLabel(chosen_, {0, area.height});
}

void EnterMapModel::startTrack() {
  // The choice is used up, so a second start needs a new showLocation.
  const GCell goal = std::exchange(chosen_, GCell::CellNull);
  walkTo(goal) ? showLabel(goal, chart.pointOf(goal)) : hideLabel();
}

void EnterMapModel::onTrackStep(const Path& remaining) {
  // With two cells or fewer left, the path and the label already go.
  remaining.size() > 2 ? chart.showPath(remaining) : onTrackEnd();
}

void EnterMapModel::onTrackEnd() {
  chart.showPath({});
  hideLabel();
}

void EnterMapModel::showLabel(GCell cell, engine::Vec2 topLeft) {
  if (!label_) {
    label_ = UITools::createGLableOutline(chart.holder(), "").get();
    label_->setAnchorPoint({0, 1});
    label_->setLocalZOrder(1000);
  }
  label_->setString(locationText(cell));
  const engine::Size size = label_->getContentSize();
  // Keeps the label inside the area: one 80 wide asked for at x 580 moves to 520, and its lower
  // edge never falls below 0.
  label_->setPosition(std::min(topLeft.x, area.width - size.width), std::max(topLeft.y, size.height));
  label_->setVisible(true);
}

void EnterMapModel::hideLabel() {
  if (label_) label_->setVisible(false);
}

EnterMapModel* ModelManager::getEnterMapModel() { return get<EnterMapModel>(); }

}  // namespace GMODEL
