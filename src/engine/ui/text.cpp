#include "engine/ui/text.h"

namespace engine {

RefPtr<Text> Text::create(Str text, Str font, float size) {
  auto widget = engine::create<Text>();
  widget->label_->setFontName(font);
  widget->label_->setFontSize(size);
  widget->setString(text);
  return widget;
}

Text::Text() {
  auto label = make<TextLabel>();
  label_ = label;
  label_->setAnchorPoint({0, 0});
  addPart(label);
  fitToLabel();
}

RefPtr<Node> Text::makeSame() const { return create(); }

void Text::copyFrom(const Node& original) {
  label_->copy(*static_cast<const Text&>(original).label_);
  Widget::copyFrom(original);
}

void Text::setString(Str text) {
  label_->setString(text);
  fitToLabel();
}

void Text::setFontName(Str font) {
  label_->setFontName(font);
  fitToLabel();
}

void Text::setFontSize(float size) {
  label_->setFontSize(size);
  fitToLabel();
}

void Text::setArea(Size area) {
  label_->setArea(area);
  fitToLabel();
}

void Text::fitToLabel() { fitTo(label_->getContentSize()); }

}  // namespace engine
