// What holds goods or gold on their way from one cell to another, above all windows.
#pragma once

#include <optional>

#include "ui/common/Look.h"
#include "ui/common/goods/DragInterface.h"
#include "ui/common/goods/GoodsRules.h"
#include "widget/Kit.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class SpriteStuff;

/// The goods stay in their container meanwhile; their cell only looks empty. Cells are those that windows show: of the
/// store, those of its page.
class GoodsHand : public engine::Widget {
 public:
  static GoodsHand* running() { return running_; }  // or null
  static void emptyHand();                          // see UIRoot::emptyHand()

  /// What a click on a cell counts as. A double click begins with an empty hand, and is one on the same goods. When its
  /// first half has put some down, the second means nothing, or it would take them up again. Nor does either half when
  /// others have only just come under the empty hand. Clicks that find the goods under way are one with the first that
  /// takes them.
  enum class Click { Single, Double, Nothing };
  static Click countClick(const engine::Node* place, int cell, const GCORE::GGoods* there, int64_t atMost);

  /// A finger on a cell.
  struct Grip {
    static constexpr int tapReach = 20;  // points; beyond them it drags

    engine::RefPtr<engine::Node> node;
    DropCode place;                // none: nothing can be dragged from here
    int dragsFrom = tapReach + 1;  // so many points on
    bool alwaysTaps = false;
    kit::Act onTap;
  };

  explicit GoodsHand(const Look& look);
  ~GoodsHand() override;
  bool init() override;
  void update(float dt) override;

  // Touch has the first, the desktop the second
  virtual void grip(Grip /*grip*/) {}            // of the touch that has just begun
  virtual void setClickGood(DropCode /*at*/) {}  // picks up what is there, or puts down what it holds

  virtual void letGo();  // and the click or the finger on its way does nothing

  bool isEmpty() const { return source_.container < 0; }
  bool isMovingGold() const { return source_.container == DropCode::gold; }
  DropCode source() const { return source_; }
  bool isSourceGood(int container, int cell) const;  // are its goods from there, and no others there yet?
  GCORE::GGoods* getSourceGoods() const;             // null also when others have taken their place
  bool holdsAll() const { return held_.findAll(); }  // or has the stack grown or shrunk?
  void putBack();

 protected:
  using Rules = goodsRules::Action (*)(int source, int target, goodsRules::Facts);

  GoodsHand(engine::Size cell, float iconScale, float scale) : cell_(cell), iconScale_(iconScale), scale_(scale) {}

  void moveTo(engine::Vec2 world);
  void pickUp(DropCode place);  // if there is something that may be taken
  void putDown(DropCode place, Rules rules, goodsRules::Facts known = 0);
  void drop(engine::Vec2 world, Rules rules);  // on the ground; beyond the picture there is none
  /// Was it only a hasty tap on the belt? Then the goods go back.
  bool hasSlipped(engine::Vec2 from, engine::Vec2 to) const;
  void ignoreLateClicks();  // those that were on their way when it let go
  void clearGood();
  void giveUp();  // puts back: the next click is the first one

  // What the classic hands do in their own way
  virtual DropCode aimedAt(DropCode place) const;  // some goods find their own cell
  virtual DropCode freePlace() const;              // for what has to make way; its cell is -1 when there is none
  virtual void carryOut(goodsRules::Action action, DropCode target);

 private:
  void ignoreSecondTaps();
  void hold(DropCode source, const GCORE::GGoods* goods);
  goodsRules::Facts factsOf(DropCode place, DropCode target) const;

  static inline GoodsHand* running_ = nullptr;
  static inline struct {
    const engine::Node* place;
    int cell, kind;
    int64_t time;
    Click second;   // what a click there means soon after; Single if this one took nothing
  } firstClick_{};  // of a double click, perhaps

  const engine::Size cell_;
  const float iconScale_, scale_;
  const bool gearFindsItsCell_ = false;  // wherever on the body it is put
  SpriteStuff* icon_ = nullptr;
  DropCode source_;       // by the cells of the container
  int64_t emptied_ = 0;   // when it was last told to
  bool isHasty_ = false;  // it took them so soon after that the player may have meant a window that had gone
  GCORE::SeenGoods held_;
};

}  // namespace GGAME
