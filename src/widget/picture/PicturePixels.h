// Which pixels of a window's picture are empty and let input through.
#pragma once

#include <vector>

#include "engine/gfx/image.h"

class PicturePixels {
 public:
  void read(const engine::Image* image);  // null: none is empty
  /// x from the left, y from the top row; outside the picture nothing is empty.
  bool isBlank(int x, int y) const;
  /// The pixel under a point of a node of this height.
  bool isBlank(engine::Vec2 own, float height) const { return isBlank(int(own.x), int(height - own.y)); }

 private:
  int width_ = 0;
  std::vector<bool> blank_;
};
