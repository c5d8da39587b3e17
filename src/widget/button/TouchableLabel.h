// A line of text to click on.
#pragma once

#include "engine/scene/label.h"
#include "widget/button/TouchableSprite.h"

namespace GGAME {

// Declared ahead because the delegate's method names it.
class TouchableLabel;

// Told of a click once the release has hit the label and isMeantFor has agreed.
class TouchLabelDelegate {
 public:
  virtual ~TouchLabelDelegate() = default;
  virtual void onTouched(TouchableLabel* label) = 0;
};

class TouchableLabel : public GCORE::TouchableSprite {
 public:
  static engine::RefPtr<TouchableLabel> create() { return engine::create<TouchableLabel>(); }
  bool init() override;

  void setString(engine::Str text);
  std::string getString() const;
  void setTextColor(engine::Color4B normal, engine::Color4B pressed);
  void setTextColor(engine::Color4B color) { setTextColor(color, color); }
  void setFontSize(float size);
  void enableUnderline(bool on);
  void setTag(int tag);
  // Nothing in this class undoes it. The height still follows the font size.
  void setCustomContentSizeWidth(float width);  // from now on the text doesn't change it
  engine::Label* label() const { return label_; }

  void mouseDown(engine::MouseEvent* event) override;
  void mouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onTouchCancelled(engine::Touch*, engine::Event*) override { label_->setTextColor(normalColor_); }

  // Not owned: its holder must reset it to null before the delegate dies. Null just means that
  // nobody is told.
  TouchLabelDelegate* delegate = nullptr;
  bool touchMargin = false;  // touches count up to 10 units around the text

 private:
  bool isTouched(engine::Touch* touch, engine::Event* event);
  void clicked();

  // Made by init() and held as a child. The setters of text, colour and size use it unchecked, so
  // init() must come first.
  engine::Label* label_ = nullptr;
  // Also the height of the hit area.
  float fontSize_ = 12;
  engine::Color4B normalColor_, pressedColor_;
  bool fixedWidth_ = false;
};

}  // namespace GGAME
