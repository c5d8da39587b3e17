// A dark backdrop that keeps all input from what lies beneath it, while it is visible.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class Overlay : public engine::Layer {
 protected:
  bool initBackdrop(uint8_t opacity);
  virtual void tapped() {}
  virtual void enterHit() {}

 private:
  bool swallow(engine::Event* event);
};

}  // namespace GGAME
