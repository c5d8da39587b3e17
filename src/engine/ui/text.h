// A label as a widget.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/widget.h"

namespace engine {

struct Text : Widget {
  static RefPtr<Text> create(Str text = "", Str font = "", float size = 12);
  Text();
  void setString(Str text);
  std::string getString() const;
  void setTextColor(Color4B color);
  Color4B textColor() const;
  void setFontName(Str font);
  std::string fontName() const;
  void setFontSize(float size);
  float fontSize() const;
  void setArea(Size area);
  void setAlign(int hAlign, int vAlign);
  Label* label() const { return label_; }

 private:
  RefPtr<Label> label_;
};

}  // namespace engine
