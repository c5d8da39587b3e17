// A box that explains something in a few words, under a title if it has one.
#pragma once

#include "ui/common/tip/TipStyle.h"

namespace GGAME {

class TipView : public engine::Widget {
 public:
  enum TipColorType : int { Plain, Highlighted };

  explicit TipView(const TipStyle& style);
  void setTipInfo(int colorType, const std::string& body, const std::string& title);
  void setColorType(int colorType);  // others than these two change nothing

 private:
  engine::Label* addLabel(engine::Vec2 anchor);

  const TipStyle& style_;
  engine::ImageView *ground_, *rule_;
  engine::Label *title_, *body_;
};

}  // namespace GGAME
