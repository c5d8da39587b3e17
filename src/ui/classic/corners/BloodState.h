// The orb of life and mana, between the buttons for the character and the functions, below the attack mode.
#pragma once

#include <functional>

#include "widget/button/UISprite.h"

namespace CE {
class GLableOutline;
}

namespace GGAME {

class BloodState : public GCORE::UISprite {
 public:
  bool init() override;

  // Values without a maximum, and unknown modes, are ignored.
  void setHP(int current, int most);
  void setMP(int current, int most);
  void updateAtkMode(int mode);
  void showFunctionsOpen(bool open);

  std::function<void()> onFuncClick;

 private:
  void addAttackMode();
  void addOrb();
  void addButtons();

  CE::GLableOutline* mode_ = nullptr;
  engine::Sprite *hp_ = nullptr, *mp_ = nullptr, *functionGround_ = nullptr;
};

}  // namespace GGAME
