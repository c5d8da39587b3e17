// A button of up to three pictures; where its picture is empty, touches go through.
#pragma once

#include "engine/ui/imageview.h"
#include "widget/picture/PicturePixels.h"

class AlphaButton : public engine::Widget {
 public:
  /// Names of files, each may be "". Without `alphaTest` the whole rectangle takes touches.
  static engine::RefPtr<AlphaButton> create(engine::Str normal, engine::Str hover, engine::Str pressed,
                                            bool alphaTest) {
    return engine::create<AlphaButton>(normal, hover, pressed, alphaTest);
  }
  using Widget::init;
  virtual bool init(engine::Str normal, engine::Str hover, engine::Str pressed, bool alphaTest);

  /// The sound kinds are those of UITools.
  void addClickListener(std::function<void(engine::Widget*)> callback, int soundKind);
  void addMouseMoveListener(std::function<void(engine::Widget*, bool over)> callback);  // on the desktop
  void setTouchHighlight();  // from now on it looks pressed and does nothing
  void addButtonText(engine::Str text, float fontSize, float x, float y);
  bool inBlank(engine::Vec2 own) const { return pixels_.isBlank(own, getContentSize().height); }

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

 private:
  engine::ImageView* addPicture(engine::Str file, int z);
  void touched(int touchKind);
  void look(bool pressed, bool hovered);
  void addMouseListener();
  bool isOpaqueHit(engine::Vec2 world) const;
  void mouseMoved(engine::MouseEvent* event);

  std::function<void(engine::Widget*)> clickCallback_;
  std::function<void(engine::Widget*, bool)> hoverCallback_;
  engine::ImageView *normal_ = nullptr, *hover_ = nullptr, *pressed_ = nullptr;
  int soundKind_ = -1;
  bool highlightLock_ = false;
  PicturePixels pixels_;
};
