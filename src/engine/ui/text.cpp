/*
 * Puts a label inside a widget, so that text can be touched and laid out, and copies the label
 * along with the widget.
 */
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
  // Gives the widget its label's size from the start.
  partChanged();
}

RefPtr<Node> Text::makeSame() const { return create(); }

void Text::copyFrom(const Node& original) {
  label_->copy(*static_cast<const Text&>(original).label_);
  Widget::copyFrom(original);
}

}  // namespace engine
