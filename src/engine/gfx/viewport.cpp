/*
 * Fits a picture into the window: of() finds its rectangle, and the other conversions go through
 * it, so toWindow() and toPicture() undo each other.
 */
#include "engine/gfx/viewport.h"

#include <algorithm>
#include <cmath>

namespace engine::Viewport {

namespace {
Size window;
}

void setWindowSize(Size pixels) { window = pixels; }

Size windowSize(Size picture) { return window.width > 0 && window.height > 0 ? window : picture; }

Rect of(Size picture) {
  const Size room = windowSize(picture);
  if (room == picture) return {0, 0, room.width, room.height};
  // The smaller ratio lets both sides fit: 480 x 320 in a window of 1000 x 600 is scaled by 1.875
  // to 900 x 600 and starts at x = 50.
  const float scale = std::min(room.width / picture.width, room.height / picture.height);
  // At least one pixel, or toPicture() would divide by 0.
  const auto pixels = [scale](float length) { return std::max(1.f, std::round(length * scale)); };
  const float width = pixels(picture.width), height = pixels(picture.height);
  return {std::floor((room.width - width) / 2), std::floor((room.height - height) / 2), width, height};
}

Vec2 scale(Size picture) {
  const Rect view = of(picture);
  return {view.width / picture.width, view.height / picture.height};
}

Vec2 toWindow(Vec2 point, Size picture) {
  const Rect view = of(picture);
  const Vec2 by = scale(picture);
  return {view.x + point.x * by.x, view.y + point.y * by.y};
}

Vec2 toPicture(Vec2 pixel, Size picture) {
  const Rect view = of(picture);
  const Vec2 by = scale(picture);
  return {(pixel.x - view.x) / by.x, (pixel.y - view.y) / by.y};
}

}  // namespace engine::Viewport
