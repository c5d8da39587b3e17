// The tip about goods: where they are found, and which pages it has.
#pragma once

#include "model/tip/GoodsPage.h"

namespace GCORE {
class SeenGoods;
}
namespace GGAME {
class TipBuilder;
}

namespace GMODEL {

/// Where goods can lie besides the player's own containers, whose codes are those of GCarryType.
enum TipContainer : int {
  TipTradePartner = 300,
  TipRemoteStall,
  TipRemoteBody,
  TipOwnBody,
  TipRemoteOutfit,
  TipNpcGoods,  // these two mean the goods that are handed over
  TipSkillSlot,
  TipZodiac,
  TipRemoteZodiac
};

/// Null when there are none, or none that the goods table knows.
const GCORE::GGoods* findTipGoods(int container, int pos, const GCORE::GGoods* given);

/// Writes the pages about these goods anew, and shows them.
void writeGoodsTip(GGAME::TipBuilder& tip, const TipSizes& sizes, int container, int pos, const GCORE::GGoods& goods);
/// For each frame in which it is open: it closes when they are gone, and tells their new number or wear.
void followGoods(const TipSizes& sizes, int container, int pos, GCORE::SeenGoods& described);

}  // namespace GMODEL
