// Which pixels of a window's picture are empty and let input through.
#pragma once

#include <string>
#include <vector>

#include "engine/gfx/image.h"

class PicturePixels {
 public:
  /// It is decoded when a pixel is first asked for, so that a window opens with the cached texture alone.
  void setFile(engine::Str file) { unread_ = file; }
  /// x from the left, y from the top row; outside the picture nothing is empty.
  bool isBlank(int x, int y) const;
  /// The pixel under a point of a node of this height.
  bool isBlank(engine::Vec2 own, float height) const { return isBlank(int(own.x), int(height - own.y)); }

 private:
  void read() const;

  mutable std::string unread_;
  mutable int width_ = 0;
  mutable std::vector<bool> blank_;
};
