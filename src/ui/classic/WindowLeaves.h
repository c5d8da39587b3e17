// What makes a window that is a UISprite one for the mouse, or one for fingers.
#pragma once

#include "widget/button/UISprite.h"
#include "widget/tip/AttrMenuMgr.h"
#include "world/GGameMgr.h"

namespace GGAME {

template <class Window>
class MouseWindow : public Window {
 public:
  /// The left button is a touch as well, which buttons behind the window must not get.
  MouseWindow() {
    this->listen(engine::TouchHandlers{.began = [this](engine::Touch* touch, engine::Event* event) {
      if (this->capturePoint(touch->location)) event->stop();
      return false;
    }});
  }

  void onMouseDown(engine::MouseEvent* event) override {
    if (!this->captureMouseEvent(event)) return;
    event->stop();
    this->superMouseDown(event);
  }

  void onMouseMove(engine::MouseEvent* event) override {
    if (!this->superMouseMove(event) && !this->captureMouseEvent(event)) return;
    event->stop();
    GASSIST::AttrMenuMgr::hideAttrMenu();
    GGameMgr::getInstance()->setBlockMove(true);
  }

  void onMouseUp(engine::MouseEvent* event) override {
    if (GGameMgr::getInstance()->mouseCaptured) return;  // the press began on the map
    const bool onWindow = this->captureMouseEvent(event);
    if ((onWindow || this->interceptMouseEvent()) && this->superMouseUp(event)) return event->stop();
    if (onWindow) event->stop();
  }
};

template <class Window>
class TouchWindow : public Window {
 public:
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override {
    if (this->isCloseTouched(touch, event)) return true;  // it reaches beyond the picture
    return Window::onTouchBegan(touch, event) && this->superTouchBegan(touch, event);
  }
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override {
    if (this->superTouchMoved(touch, event)) event->stop();
  }
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override { this->superTouchEnded(touch, event); }
};

}  // namespace GGAME
