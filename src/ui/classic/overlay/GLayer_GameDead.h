// Darkens the world while the hero is dead.
#pragma once

#include "ui/classic/overlay/Overlay.h"

namespace GGAME {

class GLayer_GameDead : public Overlay {
 public:
  bool init() override { return initBackdrop(192); }

  std::function<void()> onTap;

 private:
  void tapped() override {
    if (isVisible() && onTap) onTap();
  }
};

}  // namespace GGAME
