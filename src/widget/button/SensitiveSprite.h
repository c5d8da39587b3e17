// A plain picture as a window: its empty pixels let input through, and it may have a close button.
#pragma once

#include "widget/button/CloseArea.h"
#include "widget/button/TouchableSprite.h"
#include "widget/picture/PicturePixels.h"

class SensitiveSprite : public GCORE::TouchableSprite {
 public:
  explicit SensitiveSprite(engine::Str file) : file_(file) {}
  bool init() override;
  bool updateFile(engine::Str file);

  virtual void show() { setVisible(true); }
  virtual void hide() { setVisible(false); }
  virtual void toggle() { setVisible(!isVisible()); }

  void mouseDown(engine::MouseEvent* event) override;
  void mouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  bool capturePoint(engine::Vec2 world) override;

  bool inBlank(engine::Vec2 own) const;
  void setCloseEnabled(bool enabled) { closeArea_.setEnabled(enabled); }
  void setCloseOffset(int x, int y) { closeArea_.setPosition(x, y); }
  std::function<void()> onClosed;  // by its button

 private:
  void onCloseUp(engine::Vec2 world);

  std::string file_;
  PicturePixels pixels_;
  CloseArea closeArea_{this};
};
