// The bag under a finger: a second tap uses goods, and the coins can be dragged like them.
#pragma once

#include "ui/classic/goods/BagBase.h"

namespace GGAME {

class BagMobile : public BagBase {
 public:
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onTouchCancelled(engine::Touch* touch, engine::Event* event) override;

 private:
  kit::Act secondTap(int cell) override;

  std::optional<int> fingerOnCoins_;
};

}  // namespace GGAME
