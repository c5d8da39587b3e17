/*
 * Shows a whole map scaled into a fixed area. show() works out the scale and from it the holder's
 * size and the cell size, on which pointOf() and cellAt() rely to turn cells into points and back.
 * Host, mates and way are placed through pointOf(), and nothing is placed while no chart is shown.
 */
#include "model/map/WholeChart.h"

#include <utility>

using namespace engine;
using GCORE::GCell;

namespace GMODEL {
namespace {
enum Depth { PictureDepth = 1, MateDepth = 30, HostDepth = 100 };
}

WholeChart::WholeChart(Size area, Fit fit) : area_(area), fit_(fit) {
  holder_->setContentSize(area);
  holder_->setAnchorPoint({0, 0});
  holder_->setCascadeOpacity(true);
}

void WholeChart::show(const Chart& chart) {
  clear();
  Vec2 scale{area_.width / chart.size.width, area_.height / chart.size.height};
  // The smaller scale makes both sides fit. A picture of 420 by 300 in an area of 210 by 210 gives
  // 0.5 and 0.7; with 0.5 the holder becomes 210 by 150.
  if (fit_ == InProportion) scale.x = scale.y = std::min(scale.x, scale.y);
  holder_->setContentSize({chart.size.width * scale.x, chart.size.height * scale.y});
  cellSize_ = {chart.cellSize().x * scale.x, chart.cellSize().y * scale.y};
  dotSize_ = chart.dotSize;
  pathDotSize_ = chart.zoom;

  const auto picture = Sprite::createWithTexture(chart.texture);
  picture->setAnchorPoint({0, 0});
  picture->setScaleX(scale.x);
  picture->setScaleY(scale.y);
  holder_->addChild(picture, PictureDepth);
  picture_ = picture;
  host_ = addDot(holder_, MiniMapRole::Host, dotSize_, HostDepth);
}

void WholeChart::clear() {
  if (!isShown()) return;
  std::exchange(picture_, nullptr)->removeFromParent();
  std::exchange(host_, nullptr)->removeFromParent();
  removeMates();
  path_.clear();
  holder_->setContentSize(area_);
}

Vec2 WholeChart::pointOf(GCell cell) const {
  // Rows count from the top, y from the bottom, hence the subtraction from the height.
  return {float(cell.x) * cellSize_.x, holder_->getContentSize().height - float(cell.y) * cellSize_.y};
}

GCell WholeChart::cellAt(Vec2 point) const {
  const Size size = holder_->getContentSize();
  // This also keeps the divisions below from running before show() has set a cell size.
  if (!isShown() || !Rect{0, 0, size.width, size.height}.contains(point)) return GCell::CellNull;
  return {int(point.x / cellSize_.x), int((size.height - point.y) / cellSize_.y)};
}

void WholeChart::placeHost(GCell cell) {
  if (isShown()) host_->setPosition(pointOf(cell));
}

void WholeChart::placeMate(const std::string& name, GCell cell) {
  if (!isShown() || name.empty()) return;
  // A new name starts with a null dot; a known mate's dot is just moved.
  Sprite*& dot = mates_[name];
  if (!dot) dot = addDot(holder_, MiniMapRole::TeamMate, dotSize_, MateDepth);
  dot->setPosition(pointOf(cell));
}

void WholeChart::removeMate(const std::string& name) {
  if (const auto mate = mates_.extract(name)) mate.mapped()->removeFromParent();
}

void WholeChart::removeMates() {
  for (const auto& [name, dot] : std::exchange(mates_, {})) dot->removeFromParent();
}

void WholeChart::showPath(const GCORE::Path& path) {
  // The old way goes even when no chart is shown.
  path_.clear();
  if (!isShown()) return;
  for (GCell cell : path) path_.add(holder_, pointOf(cell), pathDotSize_);
}

}  // namespace GMODEL
