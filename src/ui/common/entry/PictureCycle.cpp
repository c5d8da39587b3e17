/*
 * Counts up frame time and changes the picture once a tenth of a second has gathered.
 */
#include "ui/common/entry/PictureCycle.h"

namespace GGAME {

constexpr float secondsPerPicture = 0.1f;

PictureCycle::PictureCycle(engine::ImageView* image, std::string prefix, int first, int last)
    : image_(image), prefix_(std::move(prefix)), first_(first), last_(last), number_(first) {}

void PictureCycle::update(float dt) {
  if (!image_ || (time_ += dt) < secondsPerPicture) return;
  // The surplus is dropped: frames of 0.04 s change the picture every third frame, at 0.12 s.
  time_ = 0;
  number_ = number_ < last_ ? number_ + 1 : first_;
  image_->setPicture(prefix_ + std::to_string(number_) + ".png");
}

}  // namespace GGAME
