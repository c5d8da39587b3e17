// The warehouse: the first 45 cells of the player's store.
#pragma once

#include "ui/classic/goods/GridPanel.h"
#include "ui/classic/npc/KeepsMouse.h"

namespace GGAME {

class DepositoryBase : public GCORE::TouchableSprite, public GridPanel {
 public:
  bool init() override;
  void updateDisplay() { showGoods(); }
  void toggle() { setVisible(!isVisible()); }
};

class Depository : public KeepsMouse<DepositoryBase> {};

class DepositoryMobile : public DepositoryBase {
  kit::Act secondTap(int cell) override {
    return [=, this] { moveToBag(cell); };
  }
};

}  // namespace GGAME
