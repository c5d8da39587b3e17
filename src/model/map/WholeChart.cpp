#include "model/map/WholeChart.h"

#include <utility>

using namespace engine;
using GCORE::GCell;

namespace GMODEL {
namespace {
enum Depth { PictureDepth = 1, MateDepth = 30, HostDepth = 100 };
}

WholeChart::WholeChart(Size area, Fit fit) : fit_(fit) {
  holder_->setContentSize(area);
  holder_->setAnchorPoint({0, 0});
  holder_->setCascadeOpacity(true);
}

void WholeChart::show(const Chart& chart) {
  clear();
  const Size area = holder_->getContentSize();
  Vec2 scale{area.width / chart.size.width, area.height / chart.size.height};
  if (fit_ == InProportion) scale.x = scale.y = std::min(scale.x, scale.y);
  const Size size{chart.size.width * scale.x, chart.size.height * scale.y};
  box_ = {(area.width - size.width) / 2, (area.height - size.height) / 2, size.width, size.height};
  cellSize_ = {chart.cellSize().x * scale.x, chart.cellSize().y * scale.y};
  dotSize_ = chart.dotSize;
  pathDotSize_ = chart.zoom;

  const auto picture = Sprite::createWithTexture(chart.texture);
  picture->setAnchorPoint({0, 0});
  picture->setPosition(box_.x, box_.y);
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
}

Vec2 WholeChart::pointOf(GCell cell) const {
  return {box_.x + float(cell.x) * cellSize_.x, box_.y + box_.height - float(cell.y) * cellSize_.y};
}

GCell WholeChart::cellAt(Vec2 point) const {
  if (!isShown() || !box_.contains(point)) return GCell::CellNull;
  return {int((point.x - box_.x) / cellSize_.x), int((box_.y + box_.height - point.y) / cellSize_.y)};
}

void WholeChart::placeHost(GCell cell) {
  if (isShown()) host_->setPosition(pointOf(cell));
}

void WholeChart::placeMate(const std::string& name, GCell cell) {
  if (!isShown() || name.empty()) return;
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
  path_.clear();
  if (!isShown()) return;
  for (GCell cell : path) path_.add(holder_, pointOf(cell), pathDotSize_);
}

}  // namespace GMODEL
