// Writes the tips about goods and skills that are tapped.
#pragma once

#include "model/tip/GoodsTip.h"
#include "world/goods/SeenGoods.h"

namespace GSET {
struct GSkillConfig;
}

namespace GMODEL {

/// Each answers the tip, shown and held by its upper left corner, for the window to put in its place.
/// Null: there is nothing to describe, and the tip on the screen stays.
class AttrModelMobile {
 public:
  /// The container is a GCarryType or a TipContainer.
  engine::Node* showGoodsAttr(int container, int pos, const GCORE::GGoods* goods = nullptr);
  engine::Node* showSkillAttr(unsigned short skillId);
  engine::Node* showSkillAttr(int container, const GSET::GSkillConfig* config);
  void update();  // while the tip is open

  int lastContainer = -1, lastPos = -1;  // of the goods described last; whoever closes the tip resets them
  GCORE::SeenGoods lastGoods;
};

}  // namespace GMODEL
