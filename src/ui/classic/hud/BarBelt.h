// The six cells on top of the main bar, whose goods a double click or a digit uses.
#pragma once

#include <array>

#include "engine/scene/node.h"

namespace GGAME {

class SpriteStuff;

class BarBelt : public engine::Node {
 public:
  static constexpr int cellCount = 6;

  bool init() override;
  void update(float dt) override;
  void updateBelt();

  SpriteStuff* getBeltItem(int cell) const;  // null beyond the six
  engine::Vec2 getWorldPos(int cell) const;  // where the tip about its goods stands
  int cellAt(engine::Vec2 world) const;      // or -1

  void onPress(int cell, engine::Vec2 world);
  void onHover(int cell);  // -1: none

 private:
  bool use(int cell);

  std::array<SpriteStuff*, cellCount> icons_{};
  int64_t lastPress_ = 0;
  int usedCell_ = -1;  // looks empty for a moment, or until the server has answered
  float sinceUse_ = 0;
  bool showsTip_ = false;
};

}  // namespace GGAME
