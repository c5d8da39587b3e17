// The base of the classic windows: a picture whose empty pixels let input through, that can be dragged, closed and
// raised above its neighbours.
#pragma once

#include "widget/button/CloseArea.h"
#include "widget/button/TouchableSprite.h"
#include "widget/picture/PicturePixels.h"

namespace GGAME {
inline int uiLayerZOrder = 99;  // for the window that is shown or raised next
}

namespace GCORE {

class UISprite : public TouchableSprite {
 public:
  static engine::RefPtr<UISprite> create(engine::Str file) { return engine::create<UISprite>(file); }
  UISprite();
  using TouchableSprite::init;
  virtual bool init(engine::Str file);
  virtual bool updateFile(engine::Str file);
  virtual void toggle();
  virtual void show();
  virtual void close();
  void raiseUp();

  bool captureMouseEvent(engine::MouseEvent* event) override;
  bool interceptMouseEvent() override { return dragging_; }
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  bool capturePoint(engine::Vec2 world) override;

  bool inBlank(engine::Vec2 own) const { return pixels_.isBlank(own, getContentSize().height); }
  void addDragExclude(engine::Node* node) { dragExcludes_.emplace_back(node); }  // a child where no drag begins
  engine::Vec2 getTargetPosition(engine::MouseEvent* event) { return getTouchPoint(event); }
  bool dragExclude(engine::MouseEvent* event) const;
  bool dragExclude(engine::Touch* touch) const;

 protected:
  // What the subclasses call from their handlers; true when the window has used the input
  bool superMouseDown(engine::MouseEvent* event);
  bool superMouseMove(engine::MouseEvent* event);
  bool superMouseUp(engine::MouseEvent* event);
  bool superTouchBegan(engine::Touch* touch, engine::Event* event);
  bool superTouchMoved(engine::Touch* touch, engine::Event* event);
  bool superTouchEnded(engine::Touch* touch, engine::Event* event);

  bool onCloseDown(engine::Vec2 world) { return closeArea_.press(world); }
  bool onCloseUp(engine::Vec2 world);
  bool isCloseTouched(engine::Touch* touch, engine::Event* event);

  CloseArea closeArea_{this};
  bool dragEnabled_ = false;

 private:
  bool isDragExcluded(engine::Vec2 world) const;
  void startDrag(engine::Vec2 pointer);
  bool dragTo(engine::Vec2 pointer);
  bool clickClose(engine::Vec2 world);

  PicturePixels pixels_;
  bool dragging_ = false;
  engine::Vec2 dragPointer_, dragPosition_;  // when the drag began
  std::vector<engine::WeakPtr<engine::Node>> dragExcludes_;
};

}  // namespace GCORE
