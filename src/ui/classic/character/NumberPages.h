// The pages of the character panel that list the player's numbers.
#pragma once

#include <array>

#include "engine/scene/label.h"
#include "engine/scene/sprite.h"

namespace GGAME {

/// Defence, attack, life and mana. It has no ground, and counts in the space of the panel.
class ClassicStatePage : public engine::Node {
 public:
  bool init() override;
  void updateState();

 private:
  std::array<engine::Label*, 7> values_{};
};

class ClassicAttrPage : public engine::Sprite {
 public:
  bool init() override;
  void updateAttr();

 private:
  std::array<engine::Label*, 16> values_{};
};

}  // namespace GGAME
