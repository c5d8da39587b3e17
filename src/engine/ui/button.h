// A widget that shows whether it is pressed or disabled.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct Button : Widget {
  static RefPtr<Button> create(Str normal = "", Str pressed = "", Str disabled = "", int pictureKind = PictureFile);
  Button();
  void setPictures(Str normal, Str pressed, Str disabled, int pictureKind = PictureFile);
  void setFrames(RefPtr<SpriteFrame> normal, RefPtr<SpriteFrame> pressed, RefPtr<SpriteFrame> disabled);

 protected:
  void lookChanged() override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  WidgetPicture* face_;
  RefPtr<SpriteFrame> normal_, pressed_, disabled_;  // without the last two the normal one stays
};

}  // namespace engine
