// A widget with a background that holds, clips and arranges others.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct Layout : Widget {
  enum : int { Absolute, Vertical, Horizontal };
  static RefPtr<Layout> create();
  Layout();
  void setArrangement(int arrangement);
  void setBackgroundSolid(bool solid);  // off at first
  void setBackgroundColor(Color3B color);
  void setBackgroundOpacity(uint8_t opacity);
  void setBackgroundPicture(Str name, int pictureKind = PictureFile);
  void setBackgroundCapInsets(Rect middle);
  void setClipping(bool clipping);
  bool isClipping() const;
};

}  // namespace engine
