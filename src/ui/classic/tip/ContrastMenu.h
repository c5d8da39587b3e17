// The tip about goods: their card, and beside it those of what the player wears in their place.
#pragma once

#include <array>

#include "engine/ui/layout.h"
#include "ui/common/goods/DragInterface.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class AttrMenu;

/// A root has one, and calls its update(). Panels reach it through AttrMenuMgr; every GoodsPanel listens to it.
class ContrastMenu : public engine::Layout {
 public:
  static ContrastMenu* running() { return running_; }  // or null
  ~ContrastMenu() override;
  bool init() override;
  void update(float dt) override;
  void setVisible(bool visible) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

  void setGoods(int container, int cell, bool withPrice);
  void setGoods(const GCORE::GGoods* goods);
  AttrMenu* card(int index) const { return cards_[index]; }

 private:
  void showHelmet(int container);
  void compareWith(int position);
  void drawNext();
  void finish();
  void adjustMenu();
  bool isOutdated() const;
  bool isSecondTap(engine::Vec2 point) const;
  void onMouseMove(engine::Vec2 point);

  static inline ContrastMenu* running_ = nullptr;

  std::array<AttrMenu*, 3> cards_{};
  DropCode shown_;
  DropCode first_;                 // of the first card: for the head it may be the hat
  GCORE::SeenGoods described_;     // by that card
  std::vector<DropCode> pending_;  // for the other cards, one a frame
  int step_ = -1;
};

}  // namespace GGAME
