// Has an image show numbered pictures in turn.
#pragma once

#include <string>

#include "engine/ui/imageview.h"

namespace GGAME {

/// The files are `prefix` + number + ".png". A missing image is passed over.
class PictureCycle {
 public:
  PictureCycle(engine::ImageView* image, std::string prefix, int first, int last);
  void update(float dt);

 private:
  engine::ImageView* image_;
  std::string prefix_;
  int first_, last_, number_;
  float time_ = 0;
};

}  // namespace GGAME
