// Where the panels for fingers stand, and over them the dialogs.
#pragma once

#include "ui/classic/root/QuorinLowerLayer.h"

namespace GGAME {

class QuorinLayer : public engine::Layer {
 public:
  bool init() override;

  QuorinLowerLayer* host = nullptr;
  engine::Layer* dialogs = nullptr;
};

}  // namespace GGAME
