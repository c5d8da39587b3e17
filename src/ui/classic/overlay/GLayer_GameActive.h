// Hides the world behind the server's advert, until the player has confirmed it.
#pragma once

#include "ui/classic/overlay/Overlay.h"

namespace GGAME {

class AdvertDialog;

class GLayer_GameActive : public Overlay {
 public:
  using Overlay::init;
  bool init(const std::string& advert);

 private:
  void enterHit() override;

  AdvertDialog* dialog_ = nullptr;
};

}  // namespace GGAME
