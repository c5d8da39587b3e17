// A widget that shows whether it is pressed or disabled.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct Button : Widget {
  static RefPtr<Button> create(Str normal = "", Str pressed = "", Str disabled = "", int pictureKind = PictureFile);
  Button();
  void setPictures(Str normal, Str pressed, Str disabled, int pictureKind = PictureFile);
  void setFrames(RefPtr<SpriteFrame> normal, RefPtr<SpriteFrame> pressed, RefPtr<SpriteFrame> disabled);
};

}  // namespace engine
