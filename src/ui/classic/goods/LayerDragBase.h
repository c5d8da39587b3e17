// The hand of the classic interfaces.
#pragma once

#include "ui/common/goods/GoodsHand.h"

namespace GGAME {

/// Goods for the stall or an NPC's table, and gold for a trade, are a matter of their panels.
class LayerDragBase : public GoodsHand {
 public:
  static constexpr DropCode gold{0, DropCode::goldCell};  // in the bag

  static LayerDragBase* running() { return dynamic_cast<LayerDragBase*>(GoodsHand::running()); }  // or null
  static bool canMoveTo(int fromContainer, int toContainer) {
    return goodsRules::canMoveTo(fromContainer, toContainer);
  }
  static GCORE::GGoods* getGoods(DropCode place) { return GCORE::goodsAt(place.container, place.cell); }
  static DropCode firstFreePlace();                  // in the bag, else in the reserve, else none
  static bool goodsOnDrag(int container, int cell);  // false without a hand

  LayerDragBase();
  bool init() override;

  bool isCarrying() const { return !isEmpty(); }
  GCORE::GGoods* getMovedGoods() const { return getSourceGoods(); }
  virtual void stopDrag(bool showSource) { showSource ? putBack() : clearGood(); }

 protected:
  void carryOut(goodsRules::Action action, DropCode target) override;

 private:
  DropCode aimedAt(DropCode place) const override;
  DropCode freePlace() const override { return firstFreePlace(); }
};

}  // namespace GGAME
