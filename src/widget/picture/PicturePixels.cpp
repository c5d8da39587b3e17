/*
 * Answers from a mask stored row by row, which is decoded at the first question after a file is
 * set.
 */
#include "widget/picture/PicturePixels.h"

#include <utility>

void PicturePixels::read() const {
  // The name is emptied here, so a failed decoding isn't repeated.
  const auto image = engine::Image::create(std::exchange(unread_, {}));
  blank_.clear();
  if (!image || !image->hasAlpha()) return;
  width_ = image->width();
  blank_ = image->blankMask();
}

bool PicturePixels::isBlank(int x, int y) const {
  if (!unread_.empty()) read();
  if (x < 0 || x >= width_ || y < 0) return false;
  const size_t at = size_t(y) * width_ + x;
  return at < blank_.size() && blank_[at];
}
