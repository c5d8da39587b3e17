/*
 * Shows a body text on a ground, with a title and a rule above it if there is a title. The size
 * follows the texts: setTipInfo sets the strings, measures them, and only then sizes the ground
 * and places the parts. The box starts hidden and setTipInfo doesn't show it, so that is left to
 * its user.
 */
#include "ui/common/tip/TipView.h"

#include "engine/scene/label.h"

using namespace engine;

namespace GGAME {

// Members are built in the order of their declaration, so style_ is ready when addGround, addRule
// and addLabel need it.
TipView::TipView(const TipStyle& style)
    : style_(style),
      ground_(style.addGround(this)),
      rule_(style.addRule(this, {0, 1})),
      title_(addLabel({0, 1})),
      body_(addLabel({0, 0})) {
  setName("tipBox");
  setScale(style.look.scale());
  setColorType(Highlighted);
  setVisible(false);
}

Label* TipView::addLabel(Vec2 anchor) {
  Label* label = UITools::createLabel(this, "", style_.look.smallFont, color::white);
  label->setAnchorPoint(anchor);
  style_.look.sharpen(label);
  return label;
}

void TipView::setTipInfo(int colorType, const std::string& body, const std::string& title) {
  constexpr float padding = 6, titleHeight = 28;
  const bool titled = !title.empty();
  title_->setString(title);
  title_->setVisible(titled);
  rule_->setVisible(titled);
  body_->setString(body);

  const Rect text = body_->boundingBox();
  // A body 100 by 40 under a title 120 wide gives a width of 120 and a height of 40 + 28 + 12 =
  // 80, so the box is 132 by 80. Without a title, headroom takes the place of the 28, and the
  // title's width doesn't count.
  const float width = std::floor(std::max(text.width, titled ? title_->boundingBox().width : 0));
  const float height = std::floor(text.height + (titled ? titleHeight : style_.headroom)) + 2 * padding;
  setContentSize({width + 2 * padding, height});
  ground_->setContentSize(getContentSize());
  body_->setPosition(padding, padding);
  title_->setPosition(padding, height - padding);
  rule_->setContentSize({width + 4, 4});
  rule_->setPosition(4, height - 24);
  setColorType(colorType);
}

void TipView::setColorType(int colorType) {
  if (colorType != Plain && colorType != Highlighted) return;
  title_->setTextColor(colorType == Plain ? color::white : Color3B{255, 119, 0});
  body_->setTextColor(colorType == Plain ? color::white : Color3B{0, 255, 255});
}

}  // namespace GGAME
