// The player's bag: forty cells, gold and gems.
#pragma once

#include "model/goods/BagNotify.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/goods/GoodsCells.h"
#include "widget/Kit.h"

namespace GGAME {

class BagWindow : public WindowFrame, public GMODEL::BagNotify, public DragInterface {
 public:
  explicit BagWindow(const Look& look);
  bool init() override;
  void update(float dt) override { cells_.update(dt); }
  void setVisible(bool visible) override;
  void openViewByCoord(float x);  // its left edge there, beside another window
  void makeWayForNpc();           // steps aside from a page on which goods are to be laid

  DropCode captureDragItem(engine::Vec2 point) override { return cells_.capture(point); }

  void setGold(int64_t /*amount*/, const std::string& shown) override { gold_.show(shown); }
  void setGem(int64_t /*amount*/, const std::string& shown) override { gems_.show(shown); }
  void onGoodsChanged(int cell, GCORE::GGoods* goods) override { cells_.setGoods(cell, goods); }
  void onGoodsDeleted(int cell) override { onGoodsChanged(cell, nullptr); }
  void notifyGoodsVisible(int cell, bool visible) override { cells_.setGoodsVisible(cell, visible); }
  void notifyGoodsPreStall(int cell, bool marked) override;
  void notifyOnStall(bool on) override;
  void setChooseState(int cell, bool chosen) override { cells_.setChosen(cell, chosen && look.goodsByDrag); }
  bool isChooseState(int cell) override { return cells_.isChosen(cell); }
  void clearChooseState() override { cells_.clearChosen(); }

 private:
  void onShown() override { makeWayForNpc(); }
  void onClosed() override { cells_.clearChosen(); }

  /// In its field, behind a picture that is as wide as the field is high.
  struct Amount {
    engine::Text* text;
    float room, fontSize;
    void show(const std::string& digits) const { kit::fit(text, digits, room, fontSize); }
  };
  Amount find(const std::string& text, const std::string& field);

  GoodsCells cells_;
  Amount gold_{}, gems_{};
};

}  // namespace GGAME
