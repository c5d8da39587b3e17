// The buttons in the middle of the classic role scene.
#pragma once

#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"
#include "engine/ui/widget.h"

namespace GGAME {

class GMiddleCtrl : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;

  void freezeStart();  // for some seconds, in which a cover shrinks on it
  bool isStartFrozen() const { return frozenFor_ > 0; }

 private:
  void showFrozen();

  engine::Widget* start_ = nullptr;
  engine::Sprite* cover_ = nullptr;
  float frozenFor_ = 0;
};

}  // namespace GGAME
