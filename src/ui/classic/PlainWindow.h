// A window that keeps all input that lands on it from the map, and is dragged by its ground.
#pragma once

#include "engine/ui/widget.h"
#include "widget/button/UISprite.h"

namespace GGAME {

class PlainWindow : public GCORE::UISprite {
 public:
  using UISprite::init;
  bool init(engine::Str picture) override;

  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;

 protected:
  void addCloseButton(engine::Vec2 middle);

 private:
  bool isGroundPressed_ = false;  // by the mouse, where none of our widgets took it
};

/// The button of all classic windows, larger for fingers.
void addCloseButtonTo(engine::Node* window, engine::Vec2 middle, std::function<void(engine::Widget*)> onClick);

}  // namespace GGAME
