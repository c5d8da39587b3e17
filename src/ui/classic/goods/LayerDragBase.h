// What holds goods or gold on their way from one cell to another, above all panels.
#pragma once

#include <functional>

#include "engine/scene/layer.h"
#include "ui/common/goods/DragInterface.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class SpriteStuff;

/// The goods stay in their container meanwhile; their cell only looks empty.
class LayerDragBase : public engine::Layer {
 public:
  static constexpr DropCode gold{DropCode::gold, 0};

  static LayerDragBase* running() { return running_; }  // or null
  static bool canMoveTo(int fromContainer, int toContainer);
  static GCORE::GGoods* getGoods(DropCode place);  // of the player, or null
  static DropCode firstFreePlace();                // in the bag, else in the reserve, else none

  ~LayerDragBase() override;
  bool init() override;
  void update(float dt) override;

  bool isCarrying() const { return carrying_; }
  bool isMovingGold() const { return source_ == gold; }
  DropCode source() const { return source_; }
  GCORE::GGoods* getMovedGoods() const { return held_.find(); }  // null also when others have taken their place
  virtual void stopDrag(bool showSource);

  std::function<void()> onThrowGold;  // for this carry

 protected:
  void carry(DropCode source, const GCORE::GGoods* goods);
  void liftFrom(engine::Node* cellIcon);
  void setSpritePosition(engine::Vec2 world);
  bool isThrowable() const;
  void requestExchange(DropCode from, DropCode to);
  void requestThrow();

  DropCode source_;
  Node* holder_ = nullptr;  // of the icon

 private:
  static inline LayerDragBase* running_ = nullptr;

  SpriteStuff* icon_ = nullptr;
  GCORE::SeenGoods held_;
  bool carrying_ = false;
};

}  // namespace GGAME
