/*
 * Draws a picture in nine pieces, so that its corners keep their size while the middle stretches.
 * For each axis Cuts pairs four places in the picture with four in the node; draw() trims them to
 * the rectangle that ink() gives and draws the pieces that have an area. Without nine-patch mode
 * or a frame it draws as a plain sprite.
 */
#include "engine/scene/ninesprite.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {
/// One axis, cut at the edges of the stretching middle: `from` in the picture, `to` in the node.
struct Cuts {
  std::array<float, 4> from, to;

  Cuts(float picture, float node, float middle, float middleLength) {
    const float before = std::clamp(middle, 0.f, picture);
    const float after = picture - std::clamp(middle + middleLength, before, picture);
    // Where both caps don't fit, they shrink alike and the middle vanishes: a picture of 30 cut at
    // 10 and 20 in a node 15 long gives a shrink of 0.75 and the places 0, 7.5, 7.5 and 15.
    const float caps = before + after, shrink = caps > node ? node / caps : 1;
    from = {0, before, picture - after, picture};
    to = {0, before * shrink, node - after * shrink, node};
  }

  /// Leaves only what lies between these places of the picture.
  void trim(float begin, float end) {
    // at() has to read the cuts as they were, while both arrays are being overwritten.
    const Cuts whole = *this;
    for (size_t i = 0; i < from.size(); ++i) {
      from[i] = std::clamp(from[i], begin, end);
      to[i] = whole.at(from[i]);
    }
  }

  float at(float place) const {
    size_t i = 0;
    while (i < 2 && place > from[i + 1]) ++i;
    const float length = from[i + 1] - from[i];
    // A piece without length has no slope; answering with its start avoids a division by 0.
    return length > 0 ? to[i] + (to[i + 1] - to[i]) * (place - from[i]) / length : to[i];
  }
};
}  // namespace

RefPtr<NineSprite> NineSprite::create() { return engine::create<NineSprite>(); }

RefPtr<NineSprite> NineSprite::create(Str file) {
  auto sprite = create();
  return sprite->initWithFile(file) ? sprite : nullptr;
}

void NineSprite::setCapInsets(Rect middle) {
  if (!areFinite(middle.x, middle.y, middle.width, middle.height)) return;
  const bool isEmpty = middle.width <= 0 && middle.height <= 0;
  middle_ = isEmpty ? std::nullopt : std::optional(middle);
}

void NineSprite::setContentSize(Size size) {
  hasOwnSize_ = true;
  Sprite::setContentSize(size);
}

void NineSprite::takePictureSize(Size size) {
  if (!ninePatch_ || !hasOwnSize_) Sprite::setContentSize(size);
}

void NineSprite::draw(Renderer& renderer) {
  if (!ninePatch_ || !spriteFrame()) return Sprite::draw(renderer);
  const auto [width, height] = spriteFrame()->untrimmedSize();
  // Insets count from the top, the cuts from the bottom.
  const Rect middle = middle_.value_or(Rect{width / 3, height / 3, width / 3, height / 3});
  const Size size = getContentSize();
  Cuts columns(width, size.width, middle.x, middle.width);
  // With a height of 30 and a middle 10 high that starts 5 below the top, the lower cut lies at 30
  // - 5 - 10 = 15.
  Cuts rows(height, size.height, height - middle.y - middle.height, middle.height);
  const Rect shown = ink();
  columns.trim(shown.x, shown.x + shown.width);
  rows.trim(shown.y, shown.y + shown.height);

  const auto piece = [](const std::array<float, 4>& x, const std::array<float, 4>& y, size_t column, size_t row) {
    return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
  };
  for (size_t row = 0; row < 3; ++row) {
    for (size_t column = 0; column < 3; ++column) {
      const Rect place = piece(columns.to, rows.to, column, row);
      if (place.width > 0 && place.height > 0) drawPart(renderer, piece(columns.from, rows.from, column, row), place);
    }
  }
}

RefPtr<Node> NineSprite::makeSame() const { return NineSprite::create(); }

void NineSprite::copyFrom(const Node& original) {
  Sprite::copyFrom(original);
  const auto& sprite = static_cast<const NineSprite&>(original);
  ninePatch_ = sprite.ninePatch_;
  // Node::copyFrom() sets the size past the override here, so the flag has to be copied by itself.
  hasOwnSize_ = sprite.hasOwnSize_;
  middle_ = sprite.middle_;
}

}  // namespace engine
