// The name and the life of whom the player has chosen; a tap on another player's offers what can be done with them.
#pragma once

#include "engine/ui/loadingbar.h"
#include "engine/ui/text.h"

namespace GGAME {

class PlayerMenu;

struct TargetPanel {
  void bind(engine::Node* hud);
  void show(const std::string& name, int hp, int max) const;  // without a name it hides
  void showAscription(const std::string& text) const;

  engine::Widget *panel = nullptr, *close = nullptr, *ascriptionPlate = nullptr;
  engine::Text *nameLabel = nullptr, *hpLabel = nullptr, *ascription = nullptr;
  engine::LoadingBar* bar = nullptr;
  PlayerMenu* menu = nullptr;  // made when it is first opened

 private:
  void openMenu(engine::Node* hud);
};

}  // namespace GGAME
