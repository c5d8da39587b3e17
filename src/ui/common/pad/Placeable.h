// What the player can put on the skill pad and on the belt.
#pragma once

#include <vector>

#include "engine/gfx/spriteframe.h"

namespace GCORE {
class GGoods;
}

namespace GGAME {

class SkillSlots;

/// A skill, or a kind of goods.
struct Placeable {
  int id = 0;
  engine::RefPtr<engine::SpriteFrame> picture;  // null until it is delivered
  bool isPlaced = false;                        // on the pad or the belt

  bool operator==(const Placeable&) const = default;
};

std::vector<Placeable> skillsToPlace(int lowestId, const SkillSlots* pad);
std::vector<Placeable> goodsToPlace();  // each kind once, those of the belt first

struct Carried {
  int container = 0, cell = 0;
  GCORE::GGoods* goods = nullptr;
};
Carried findCarried(int kind);       // in the bag, else on the belt
void putOnBelt(int kind, int cell);  // asks the server, unless there is no such cell or it holds that kind

}  // namespace GGAME
