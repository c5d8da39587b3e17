// A trade with the player in front: the partner's offer, and below it the player's. The server decides every step.
#pragma once

#include "widget/button/TouchableSprite.h"

namespace GCORE {
class GGoods;
class GPlayer;
}  // namespace GCORE

namespace GGAME {

class TradeHost;
class TradeRemote;

/// It has no picture of its own; only its halves cover anything.
class TradeBase : public GCORE::TouchableSprite {
 public:
  bool init() override;

  void launchTrade(GCORE::GPlayer* partner);  // null: whoever faces the player
  void close();                               // cancels the trade
  void toggleTrade(GCORE::GPlayer* partner) { isVisible() ? close() : launchTrade(partner); }

  // What the server says
  void onLaunchNotify(uint16_t partnerId);
  void addRemoteGoods(int cell, const GCORE::GGoods& goods);
  void addHostCoin(uint32_t gold);
  void addRemoteCoin(uint32_t gold);
  void onAgreedNotify();
  void onCanceledNotify();
  void onFinishedNotify() { onCanceledNotify(); }

  bool capturePoint(engine::Vec2 world) override;
  bool captureMouseEvent(engine::MouseEvent* event) override { return capturePoint(event->location()); }
  TradeRemote* getRemote() const { return remote_; }

 protected:
  /// While it is open, nothing reaches the map.
  bool stop(engine::Event* event);

 private:
  void show();

  TradeRemote* remote_ = nullptr;
  TradeHost* host_ = nullptr;
};

}  // namespace GGAME
