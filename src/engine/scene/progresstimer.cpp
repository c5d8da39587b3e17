/*
 * Draws the share of a sprite's picture that a clock hand has swept, as triangles of its own with
 * the sprite's texture, colour, blend and flips. draw() splits the sweep at 50 percent, since a
 * sector wider than half a turn is not convex. drawHalf() clips the ink's rectangle to one half of
 * the picture, then to the hand, and makes vertices of the points that are left. Clipping happens
 * around the centre, so cut() needs no more than a normal.
 */
#include "engine/scene/progresstimer.h"

#include <algorithm>
#include <numbers>

#include "engine/gfx/renderer.h"

namespace engine {

namespace {
using Shape = std::vector<Vec2>;  // convex

/// What lies on the side that the normal points to.
Shape cut(const Shape& shape, Vec2 normal) {
  const auto height = [&](Vec2 point) { return normal.x * point.x + normal.y * point.y; };
  Shape left;
  for (size_t i = 0; i < shape.size(); ++i) {
    const Vec2 from = shape[i], to = shape[(i + 1) % shape.size()];
    const float here = height(from), there = height(to);
    if (here >= 0) left.push_back(from);
    // The edge crosses the line here. The signs differ, so here - there is never 0: with heights 3
    // and -1 the crossing lies 3 / 4 of the way along.
    if ((here < 0) != (there < 0)) left.push_back(from + (to - from) * (here / (here - there)));
  }
  return left;
}
}  // namespace

RefPtr<ProgressTimer> ProgressTimer::create() { return engine::create<ProgressTimer>(); }

RefPtr<ProgressTimer> ProgressTimer::create(RefPtr<Sprite> sprite) {
  auto timer = create();
  timer->setSprite(std::move(sprite));
  return timer;
}

ProgressTimer::ProgressTimer() { Node::setAnchorPoint({0.5f, 0.5f}); }

void ProgressTimer::setSprite(RefPtr<Sprite> sprite) {
  sprite_ = std::move(sprite);
  if (!sprite_) return;
  addPart(sprite_);
  setContentSize(sprite_->getContentSize());
}

void ProgressTimer::setPercentage(float percentage) {
  // NaN and infinity leave the old percentage standing; std::clamp would let NaN through.
  if (std::isfinite(percentage)) percentage_ = std::clamp(percentage, 0.f, 100.f);
}

void ProgressTimer::draw(Renderer& renderer) {
  if (!sprite_ || !sprite_->isVisible() || !sprite_->spriteFrame() || percentage_ <= 0) return;
  drawHalf(renderer, true);
  if (percentage_ > 50) drawHalf(renderer, false);
}

/// The first half lies clockwise of the top, mirrored in reverse.
void ProgressTimer::drawHalf(Renderer& renderer, bool first) {
  const Size size = getContentSize(), untrimmed = sprite_->spriteFrame()->untrimmedSize();
  if (untrimmed.width <= 0 || untrimmed.height <= 0) return;
  const Vec2 center{size.width / 2, size.height / 2};
  const Vec2 stretch{size.width / untrimmed.width, size.height / untrimmed.height};
  const Vec2 mirror{sprite_->flippedX_ ? -1.f : 1.f, sprite_->flippedY_ ? -1.f : 1.f};
  const float turn = reverse_ ? -1 : 1;

  // Around the centre, as seen by a hand that moves clockwise
  const Rect ink = sprite_->ink();
  Shape shape;
  for (const Vec2 corner : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
    const Vec2 inBox{(ink.x + ink.width * corner.x) * stretch.x, (ink.y + ink.height * corner.y) * stretch.y};
    // Reverse mirrors x here and back again below, so that the cuts know only the clockwise case.
    shape.push_back({(inBox.x - center.x) * mirror.x * turn, (inBox.y - center.y) * mirror.y});
  }
  shape = cut(shape, {first ? 1.f : -1.f, 0});
  const float angle = percentage_ / 50 * std::numbers::pi_v<float>;
  // The hand points to (sin, cos) of the angle, and the normal to the side it has left behind. At
  // 25 percent the angle is pi / 2 and the normal (0, 1), which leaves the upper right quarter.
  // From 50 percent on the first half stays whole.
  if (!first || percentage_ < 50) shape = cut(shape, {-std::cos(angle), std::sin(angle)});
  if (shape.size() < 3) return;

  const Color4B color = sprite_->shownColor();
  std::vector<Vertex> vertices;
  std::vector<uint16_t> indices;
  for (const Vec2 point : shape) {
    const Vec2 place{point.x * turn, point.y};
    const Vec2 world = worldTransform().apply(center + place);
    const Vec2 inFrame{(place.x * mirror.x + center.x) / stretch.x, (place.y * mirror.y + center.y) / stretch.y};
    vertices.push_back({{world.x, world.y, 0}, color, sprite_->textureCoordinate(inFrame)});
  }
  // A fan from point 0 fills the shape because it is convex: five points give 0 1 2, 0 2 3 and 0 3
  // 4.
  for (uint16_t i = 2; i < shape.size(); ++i) indices.insert(indices.end(), {0, uint16_t(i - 1), i});
  renderer.drawTriangles(sprite_->texture(), sprite_->programState_, sprite_->blend_, vertices, indices);
}

RefPtr<Node> ProgressTimer::makeSame() const { return ProgressTimer::create(); }

void ProgressTimer::copyFrom(const Node& original) {
  const auto& timer = static_cast<const ProgressTimer&>(original);
  if (timer.sprite_) {
    // The local RefPtr keeps the clone alive until setSprite() has taken hold of it. That call
    // sets the content size, so it comes before Node::copyFrom().
    const RefPtr<Node> sprite = timer.sprite_->clone();
    setSprite(static_cast<Sprite*>(sprite.get()));
  }
  Node::copyFrom(original);
  percentage_ = timer.percentage_;
  reverse_ = timer.reverse_;
}

}  // namespace engine
