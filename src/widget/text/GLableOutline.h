// Text with a black edge: names, titles and counters.
#pragma once

#include "engine/scene/label.h"

namespace CE {

class GLableOutline : public engine::Node {
 public:
  static engine::RefPtr<GLableOutline> createWithSystemFont(engine::Str text, engine::Str font, float fontSize,
                                                            engine::Size area = {}, int hAlign = engine::AlignLeft,
                                                            int vAlign = engine::AlignTop, bool shadow = false);
  using Node::init;
  bool init(engine::Str text, engine::Str font, float fontSize, engine::Size area, int hAlign, int vAlign, bool shadow);

  void setString(engine::Str text);
  std::string getString() const;
  void setTextColor(engine::Color4B color);  // not of the edge
  engine::Label* label() const { return label_; }

  engine::Size getContentSize() const override;       // of the text as it is shown
  void setAnchorPoint(engine::Vec2 anchor) override;  // of the text; (0.5, 0) at first

 private:
  engine::Label* label_ = nullptr;
  bool shadow_ = false;
};

}  // namespace CE
