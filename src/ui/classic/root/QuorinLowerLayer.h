// The host of the panels for fingers, which are scaled for the screen.
#pragma once

#include "ui/classic/root/PanelHost.h"

namespace GGAME {

class QuorinLowerLayer : public PanelHost {
 private:
  float scaleOf(Panel id) const override;
};

}  // namespace GGAME
