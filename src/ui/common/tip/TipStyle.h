// In what the tips of the families differ.
#pragma once

#include "ui/common/Look.h"

namespace GGAME {

struct TipStyle {
  const Look& look;
  engine::Rect groundCaps, ruleCaps;
  float margin;    // above and below the rows of a page
  float headroom;  // above the text of a box without a title

  engine::ImageView* addGround(engine::Node* parent) const {
    return place(UITools::createImageView(parent, look.file("public/public_5.png"), groundCaps), {0, 0});
  }
  engine::ImageView* addRule(engine::Node* parent, engine::Vec2 anchor) const {
    return place(UITools::createImageView(parent, look.file("public/public_6.png"), ruleCaps), anchor);
  }

 private:
  static engine::ImageView* place(const engine::RefPtr<engine::ImageView>& image, engine::Vec2 anchor) {
    image->setAnchorPoint(anchor);
    return image;
  }
};

}  // namespace GGAME
