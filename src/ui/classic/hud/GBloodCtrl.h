// Life and mana on the main bar: the two halves of a globe, which empty from the top.
#pragma once

#include "engine/scene/label.h"
#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"

namespace GGAME {

class GBloodCtrl : public engine::Layer {
 public:
  bool init() override;
  void setHP(int current, int most) { life_.show(current, most); }
  void setMP(int current, int most) { mana_.show(current, most); }

 private:
  struct Half {
    engine::Rect full;  // in the picture
    engine::Sprite* bar = nullptr;
    engine::Label* numbers = nullptr;

    void show(int current, int most) const;
  };
  Half addHalf(engine::Str name, engine::Rect full, float barX, float numbersX);

  Half life_, mana_;
};

}  // namespace GGAME
