// Text. Every character has a whole width, and a line is as wide as their sum.
#pragma once

#include "engine/scene/node.h"

namespace engine {

enum : int { AlignLeft = 0, AlignCenter = 1, AlignRight = 2, AlignTop = 0, AlignMiddle = 1, AlignBottom = 2 };

/// A line as it is shown: the bytes from..to of the text.
struct TextLine {
  size_t from, to;
  float width;
};

struct Label : Node {
  static RefPtr<Label> create();
  static RefPtr<Label> create(Str text, Str font, float size, Size area = {}, int hAlign = AlignLeft,
                              int vAlign = AlignTop);
  static RefPtr<Label> createBitmap(Str fntFile, Str text);
  Label();
  ~Label() override;
  bool init() override;  // empty, default font, size 12, white

  virtual void setString(Str text);
  virtual std::string getString() const;
  virtual void setTextColor(Color4B color);
  Color4B textColor() const;
  void setFontName(Str font);
  std::string fontName() const;
  void setFontSize(float size);
  float fontSize() const;
  void setArea(Size area);
  Size area() const;  // 0: as large as the text
  void setAlign(int hAlign, int vAlign);
  void setBreakAnywhere(bool on);
  void setBold(bool on);
  void setUnderline(bool on);
  void enableOutline(Color4B color, int width);
  void disableOutline();
  void enableShadow(Color4B color, Vec2 offset);
  void disableShadow();
  const std::vector<TextLine>& lines() const;  // at least one

  void setContentSize(Size size) override;  // sets the area
  Size getContentSize() const override;

 protected:
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  void changed();  // what the lines depend on
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace engine
