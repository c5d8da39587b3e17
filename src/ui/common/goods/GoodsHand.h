// What holds goods on their way from one cell to another, above all windows.
#pragma once

#include <optional>

#include "ui/common/Buttons.h"
#include "ui/common/Look.h"
#include "ui/common/goods/DragInterface.h"
#include "ui/common/goods/GoodsRules.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class SpriteStuff;

/// The goods stay in their container meanwhile; their cell only looks empty. Cells are those that windows show: of the
/// store, those of its page.
class GoodsHand : public engine::Widget {
 public:
  static GoodsHand* running() { return running_; }  // or null

  /// A finger on a cell.
  struct Grip {
    static constexpr int tapReach = 20;  // points; beyond them it drags

    engine::RefPtr<engine::Node> node;
    DropCode place;                // none: nothing can be dragged from here
    int dragsFrom = tapReach + 1;  // so many points on
    bool alwaysTaps = false;
    Act onTap;
  };

  explicit GoodsHand(const Look& look) : look_(look) {}
  ~GoodsHand() override;
  bool init() override;
  void update(float dt) override;

  // Each family has one of the two
  virtual void grip(Grip /*grip*/) {}            // of the touch that has just begun
  virtual void setClickGood(DropCode /*at*/) {}  // picks up what is there, or puts down what it holds

  bool isEmpty() const { return source_.container < 0; }
  bool isSourceGood(int container, int cell) const;
  GCORE::GGoods* getSourceGoods() const;  // null also when others have taken their place
  void putBack();

 protected:
  using Rules = goodsRules::Action (*)(int source, int target, goodsRules::Facts);

  void moveTo(engine::Vec2 world);
  void pickUp(DropCode place);  // if there is something that may be taken
  void putDown(DropCode place, Rules rules, goodsRules::Facts known = 0);

 private:
  void hold(DropCode source, const GCORE::GGoods* goods);
  void clearGood();
  DropCode aimedAt(DropCode place) const;
  goodsRules::Facts factsOf(DropCode place, DropCode target) const;
  void carryOut(goodsRules::Action action, DropCode target);

  static inline GoodsHand* running_ = nullptr;

  const Look& look_;
  Node* holder_ = nullptr;
  SpriteStuff* icon_ = nullptr;
  DropCode source_;  // by the cells of the container
  GCORE::SeenGoods held_;
};

}  // namespace GGAME
