// Not in the program: the hero's portrait with life and mana, for the upper left corner. A tap on it opens the
// character panel.
#pragma once

#include "engine/scene/layer.h"
#include "ui/classic/corners/Gauge.h"

namespace GGAME {

class AvatarCtrl : public engine::Layer {
 public:
  bool init() override;

  void setHP(int current, int most);
  void setHP(int current) { setHP(current, hpMax_); }
  void setMP(int current, int most) { mana_.show(current, most); }

 private:
  void addBars(float x);
  void openCharacterOnTap(Node* portrait);

  Gauge life_, mana_;
  int hpMax_ = 0;
};

}  // namespace GGAME
