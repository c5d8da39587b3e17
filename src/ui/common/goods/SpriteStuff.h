// The icon of goods in a cell of any window: picture, count, glitter and a mark.
#pragma once

#include <vector>

#include "engine/scene/sprite.h"
#include "res/HeldUnit.h"

namespace CE {
class GLableOutline;
}
namespace GCORE {
class GGoods;
}

namespace GGAME {

/// Its parent is the cell: count and mark lie there, so add it to the cell before it gets goods. Whoever holds it calls
/// update(), and takes the goods away before they are deleted.
class SpriteStuff : public engine::Sprite {
 public:
  enum class Mark { None, PreStall, Stall, Chosen, Covered };
  static constexpr uint8_t faintOpacity = 110;  // of goods that are on sale

  static engine::RefPtr<SpriteStuff> create() { return engine::create<SpriteStuff>(); }
  static SpriteStuff* createIn(Node* cell, float scale);  // in its middle, named "icon"
  bool init() override;
  void update(float dt) override;

  void setGoods(GCORE::GGoods* goods);
  void setGoods(int container, int cell);  // of the local player
  void setBodyGoods(int position);
  void setBodyGoods(GCORE::GGoods* goods, int position);  // as it looks on a figure
  void showGold();                                        // a heap of coins
  GCORE::GGoods* getGoods() const { return goods_; }

  void setVisible(bool visible) override;  // never without goods; also renews the count
  void setEffectVisible(bool visible);
  void setStateCoverVisible(bool visible);

  // One mark at a time, and only on goods. New goods have none.
  void setPreStallState() { setMark(Mark::PreStall); }
  void setStallState() { setMark(Mark::Stall); }
  void setChooseState() { setMark(Mark::Chosen); }
  void setCoverState() { setMark(Mark::Covered); }
  void clearState();
  Mark mark() const { return mark_; }
  bool isStallState() const { return mark_ == Mark::PreStall || mark_ == Mark::Stall; }

  bool onBody = false;  // it is part of a figure, and has the effects for that

 private:
  enum class Picture { Big, Figure, Kept };

  /// The frames of an effect, in turn.
  struct Reel {
    GRES::HeldUnit unit;
    size_t slowFrom = 0;  // with so many frames or more a round takes longer; 0: never
    std::vector<engine::SpriteFrame*> frames;
    size_t index = 0;
    float elapsed = 0;

    engine::SpriteFrame* advance(float dt);  // the next one, when it is due
  };

  void show(GCORE::GGoods* goods, Picture picture);
  void findPicture();
  void showCentred(engine::SpriteFrame* frame);
  void requestEffects();
  void showGlow(engine::SpriteFrame* frame);
  void updateCount();
  void setMark(Mark mark);

  GCORE::GGoods* goods_ = nullptr;
  Picture picture_ = Picture::Big;
  Mark mark_ = Mark::None;
  Reel ownReel_, glowReel_;                       // in place of the picture, and over it
  engine::RefPtr<engine::Sprite> glow_, ground_;  // the second shows a mark
  CE::GLableOutline* count_ = nullptr;
};

}  // namespace GGAME
