/*
 * Wraps an outlined label in a node and passes text, colour and anchor on to it. The node's own
 * anchor is left alone, so its position is where the label's anchor point lies. The label is
 * missing until init has made it, which is why the other methods test for it.
 */
#include "widget/text/GLableOutline.h"

using namespace engine;

namespace CE {

RefPtr<GLableOutline> GLableOutline::createWithSystemFont(Str text, Str font, float fontSize, Size area, int hAlign,
                                                          int vAlign, bool shadow) {
  return engine::create<GLableOutline>(text, font, fontSize, area, hAlign, vAlign, shadow);
}

bool GLableOutline::init(Str text, Str font, float fontSize, Size area, int hAlign, int vAlign, bool shadow) {
  if (!Node::init()) return false;
  setCascadeOpacity(true);
  shadow_ = shadow;
  auto label = Label::create(text, font, fontSize, area, hAlign, vAlign);
  label_ = label;
  label->setAnchorPoint({0.5f, 0});
  label->enableOutline(color::black, 2);
  // Needs label_ and shadow_ to be set, as it also makes the shadow.
  setTextColor(color::white);
  addChild(label, 10);
  return true;
}

void GLableOutline::setString(Str text) {
  if (label_) label_->setString(text);
}

std::string GLableOutline::getString() const { return label_ ? label_->getString() : ""; }

void GLableOutline::setTextColor(Color4B color) {
  if (!label_) return;
  label_->setTextColor(color);
  // The shadow takes the text's colour, so it is made anew with each change.
  if (shadow_) label_->enableShadow({color.r, color.g, color.b, 225}, {1, 0});
}

// A font that is made sharp for a large screen leaves the label large and scaled down.
Size GLableOutline::getContentSize() const {
  if (!label_) return {};
  const Size size = label_->getContentSize();
  // A label 200 wide at scale 0.5 counts as 100.
  return {size.width * label_->scaleX(), size.height * label_->scaleY()};
}

void GLableOutline::setAnchorPoint(Vec2 anchor) {
  if (label_) label_->setAnchorPoint(anchor);
}

}  // namespace CE
