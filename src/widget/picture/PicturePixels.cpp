#include "widget/picture/PicturePixels.h"

void PicturePixels::read(const engine::Image* image) {
  blank_.clear();
  if (!image || !image->hasAlpha()) return;
  width_ = image->width();
  blank_ = image->blankMask();
}

bool PicturePixels::isBlank(int x, int y) const {
  if (x < 0 || x >= width_ || y < 0) return false;
  const size_t at = size_t(y) * width_ + x;
  return at < blank_.size() && blank_[at];
}
