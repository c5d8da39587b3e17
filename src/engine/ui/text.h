// A label as a widget.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/widget.h"

namespace engine {

// Makes copyFrom() callable from Text, which isn't itself a Label.
struct TextLabel : Label {
  void copy(const TextLabel& original) { copyFrom(original); }
};

struct Text : Widget {
  static RefPtr<Text> create(Str text = "", Str font = "", float size = 12);
  Text();
  void setString(Str text) { label_->setString(text); }
  std::string getString() const { return label_->getString(); }
  void setTextColor(Color4B color) { label_->setTextColor(color); }
  Color4B textColor() const { return label_->textColor(); }
  void setFontName(Str font) { label_->setFontName(font); }
  std::string fontName() const { return label_->fontName(); }
  void setFontSize(float size) { label_->setFontSize(size); }
  float fontSize() const { return label_->fontSize(); }
  void setArea(Size area) { label_->setArea(area); }
  void setAlign(int hAlign, int vAlign) { label_->setAlign(hAlign, vAlign); }
  Label* label() const { return label_; }

  // Sets the area for the text, not the widget's own size. Widget::setContentSize() would mark the
  // size as fixed, and fitTo() in partChanged() would then no longer follow the label.
  void setContentSize(Size size) override { setArea(size); }
  Size getContentSize() const override { return label_->getContentSize(); }

 protected:
  // The label decides the size of the box, so a new box has nothing to pass down to it.
  void boxChanged() override {}
  void partChanged() override { fitTo(label_->getContentSize()); }
  // Visits the label alone, in place of the pictures that Widget would draw.
  void draw(Renderer& renderer) override { label_->visit(renderer); }
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  TextLabel* label_;
};

}  // namespace engine
