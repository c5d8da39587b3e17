// The trade's window for the mouse and for fingers.
#pragma once

#include "ui/classic/trade/TradeBase.h"
#include "world/GGameMgr.h"

namespace GGAME {

class Trade : public TradeBase {
 public:
  void onMouseDown(engine::MouseEvent* event) override { stop(event); }
  void onMouseMove(engine::MouseEvent* event) override { stop(event); }
  /// A press that began on the map before the trade did must end there.
  void onMouseUp(engine::MouseEvent* event) override {
    if (!GGameMgr::getInstance()->mouseCaptured) stop(event);
  }
};

class TradeMobile : public TradeBase {
 public:
  bool onTouchBegan(engine::Touch*, engine::Event* event) override { return stop(event); }
};

}  // namespace GGAME
