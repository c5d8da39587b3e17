// The corner that tells what was found.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class FlashTip;

class TopLeftLayer : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;
  FlashTip* getTips() const { return tips_; }

 private:
  FlashTip* tips_ = nullptr;
};

}  // namespace GGAME
