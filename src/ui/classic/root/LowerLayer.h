// The host of the panels for the mouse.
#pragma once

#include "ui/classic/root/PanelHost.h"

namespace GGAME {

class LowerLayer : public PanelHost {
 public:
  void update(float dt) override;
  void appendRemoteStall(Node* stall);  // in place of the one before; null: none
};

}  // namespace GGAME
