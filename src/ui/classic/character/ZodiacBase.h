// The twelve signs that the player wears, or another player who is looked at.
#pragma once

#include "ui/classic/character/WornGoods.h"
#include "ui/classic/goods/GoodsWindow.h"

namespace GGAME {

/// The same for mouse and fingers.
class ZodiacBase : public GoodsWindow, public WornGoods {
 public:
  explicit ZodiacBase(bool remote = false) : WornGoods(remote) {}
  using GoodsWindow::init;
  bool init() override;

  void setRemoteInfo(const std::string& equipment);  // and closes
  DropCode captureDragItem(engine::Vec2 point) override;

 private:
  bool mayMove(int position) const override;
};

}  // namespace GGAME
