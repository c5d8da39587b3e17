// The layers that cover the whole screen: while the player is dead, while the game is being left, and with the notice
// that greets the player.
#pragma once

#include "ui/common/LaidOut.h"

namespace GGAME {

/// Lies below the HUD, which stays usable.
class DeathCurtain : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;
  void openView(Act onTap);

 private:
  Act onTap_;
};

/// Nothing gets past it. It goes with the scene, or when the server doesn't let the hero go.
class LeavingCurtain : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;
  void openView() { setVisible(true); }
};

/// The player isn't in the game until its button is pressed and the server has agreed.
class AdvertCurtain : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;
  void setContent(const std::string& text);  // backslashes end its lines
  void update(float dt) override;

 private:
  engine::ImageView* animated_ = nullptr;  // the button, where the layout has it so
  float elapsed_ = 0;
  int frame_ = 0;
};

}  // namespace GGAME
