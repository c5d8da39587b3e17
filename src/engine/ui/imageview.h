// A picture as a widget.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct ImageView : Widget {
  static RefPtr<ImageView> create(Str name = "", int pictureKind = PictureFile);
  ImageView();
  void setPicture(Str name, int pictureKind = PictureFile);
  std::string pictureName() const { return name_; }
  void setNinePatch(bool on) { picture_->setNinePatch(on); }  // off at first
  void setCapInsets(Rect middle) { picture_->setCapInsets(middle); }

 protected:
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  // setNinePatch and setCapInsets use this pointer without a null check and it has no initial
  // value here, so the constructor has to set it before either is called.
  WidgetPicture* picture_;
  std::string name_;
};

}  // namespace engine
