// The bag: forty cells, the player's money, and a few lines about what the mouse is on.
#pragma once

#include "engine/scene/label.h"
#include "model/goods/BagNotify.h"
#include "ui/classic/goods/GoodsWindow.h"
#include "ui/classic/goods/GridPanel.h"

namespace GGAME {

class GoodsLines;

class BagBase : public GoodsWindow, public GridPanel, public GMODEL::BagNotify {
 public:
  bool init() override;
  void setVisible(bool visible) override;

  // It opens beside these, which take up that much of the screen
  void showByNPC(const engine::Rect& page);
  void showByStall(const engine::Rect& stall) { showBeside(stall, 310 * scale()); }
  void showByTrade(const engine::Rect& offers);

  void sortBag();  // while it is open
  void useGoods(int cell);
  void setGold(int64_t amount, const std::string& shown) override;
  void setGem(int64_t /*amount*/, const std::string& /*shown*/) override { showHint(); }

  // Goods that are offered on the stall stay here, locked, and are faint once it has opened
  void greenLockItem(int cell) { grid()->lockItem(cell); }
  void redLockItem() { grid()->redLock(); }
  void unlockItem(int cell) { grid()->unlockItem(cell); }
  void unlockGoods(const GCORE::GGoods* goods);
  void unlockAll() { grid()->unlockAll(); }

  void updateGoodsAttr(const GCORE::GGoods* goods);

 protected:
  virtual void onGoodsUsed(bool /*notUsed*/) {}
  static bool isOnCoins(engine::Vec2 own);

  void showHint();
  void showGemsAttr();
  engine::Sprite* ingot_ = nullptr;

 private:
  void showBeside(const engine::Rect& other, float x);

  engine::Vec2 ownPlace_;  // the last that wasn't the player's choice
  engine::Label* coins_ = nullptr;
  GoodsLines* lines_ = nullptr;
};

}  // namespace GGAME
