// The stall that the player keeps in person, to be stocked and opened.
#pragma once

#include "model/trade/StallNotify.h"
#include "ui/classic/stall/StallBase.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class OwnStall : public StallBase, public GMODEL::StallHostNotify {
 public:
  bool init() override;
  void setVisible(bool visible) override;

 protected:
  static void askForPrice(int bagPos);

 private:
  bool mayMove(int cell) const override;

  void showPriceDialog(const std::string& goodsName) override;
  void addGoods(int, GCORE::StallGoods*) override { showOffers(); }
  void deleteGoods(int) override { showOffers(); }
  void clearAllGoods() override { showOffers(); }
  void notifyGoodsVisible(int, bool) override { showGoods(); }
  void onStartStall(const std::string& name) override;
  void onStopStall() override { close(); }
  void openStallView() override { show(); }
  void showOffers();
};

/// The price is asked when the button that has put the goods down comes up again.
class Stall : public OwnStall {
 public:
  void onGoodsDropped(int container, int cell) override;
  bool onMouseClick(int cell, engine::Vec2 point) override;
  void onMouseRelease() override;
  void onMouseUp(engine::MouseEvent* event) override;

 private:
  int pendingBagPos_ = -1;
  GCORE::SeenGoods pendingGoods_;  // others may come there before the button is up
};

class StallMobile : public OwnStall {
 public:
  void onGoodsDropped(int /*container*/, int cell) override { askForPrice(cell); }
};

}  // namespace GGAME
