// A picture as a widget.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct ImageView : Widget {
  static RefPtr<ImageView> create(Str name = "", int pictureKind = PictureFile);
  ImageView();
  void setPicture(Str name, int pictureKind = PictureFile);
  std::string pictureName() const;
  void setNinePatch(bool on);
  void setCapInsets(Rect middle);
};

}  // namespace engine
