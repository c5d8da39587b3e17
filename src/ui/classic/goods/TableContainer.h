// The grid of goods under the mouse.
#pragma once

#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/goods/TableContainerBase.h"
#include "world/goods/GCarry.h"

namespace GGAME {

class TableContainer : public TableContainerBase {
 public:
  using TableContainerBase::TableContainerBase;

  /// An offer is taken off the stall by putting it anywhere into the bag, also on itself.
  bool canResponseClick(int cell) const override {
    const GLayer_Drag* drag = GLayer_Drag::running();
    const bool withdraws = drag && drag->source().container == GCORE::CarryStall;
    return !isLocked(cell) || (withdraws && shape_.takesOffers);
  }
};

}  // namespace GGAME
