// Hides the world behind the server's advert, until the player has confirmed it.
#pragma once

#include "ui/classic/overlay/Overlay.h"

namespace GGAME {

class GLayer_GameActive : public Overlay {
 public:
  using Overlay::init;
  bool init(const std::string& advert);
};

}  // namespace GGAME
