// A dark backdrop that keeps touches and clicks from what lies beneath it, while it is visible.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class Overlay : public engine::Layer {
 protected:
  bool initBackdrop(uint8_t opacity);
  virtual void tapped() {}

 private:
  bool swallow(engine::Event* event);
};

}  // namespace GGAME
