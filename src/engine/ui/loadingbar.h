// Shows the left share of its picture.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct LoadingBar : Widget {
  static RefPtr<LoadingBar> create();
  static RefPtr<LoadingBar> create(Str name, int pictureKind = PictureFile);
  LoadingBar();
  void setPicture(Str name, int pictureKind = PictureFile);
  void setPercent(float percent);  // 0: nothing
  float percent() const { return share_.percent; }

 protected:
  // setPicture and setPercent end here too, so that one place works out the visible part from the
  // present size, whichever of picture, percentage or size has changed.
  void boxChanged() override { share_.fill(getContentSize()); }
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  PictureShare share_;
};

}  // namespace engine
