// A trade with the player in front: the partner's offer, and below it the player's.
#pragma once

#include "model/trade/TradeNotify.h"
#include "widget/button/TouchableSprite.h"

namespace GCORE {
class GPlayer;
}

namespace GGAME {

class TradeHost;
class TradeRemote;

/// It has no picture of its own; only its halves cover anything.
class TradeBase : public GCORE::TouchableSprite, public GMODEL::TradeNotify {
 public:
  bool init() override;

  void launchTrade(GCORE::GPlayer* partner);  // null: whoever stands beside the player, who turns to him
  void close();                               // cancels the trade
  void toggleTrade(GCORE::GPlayer* partner);  // when it has just begun, it stays: both may have asked for it

  bool capturePoint(engine::Vec2 world) override;
  bool captureMouseEvent(engine::MouseEvent* event) override { return capturePoint(event->location()); }
  TradeRemote* getRemote() const { return remote_; }

 protected:
  /// While it is open, nothing reaches the map.
  bool stop(engine::Event* event);

 private:
  void onTradeStart(const std::string& hostName, const std::string& partnerName) override;
  void onHostAddGoods(int cell, GCORE::GGoods* goods) override;
  void onRemoteAddGoods(int cell, GCORE::GGoods* goods) override;
  void onHostAddGold(const std::string& amount) override;
  void onRemoteAddGold(const std::string& amount) override;
  void onAgreeNotify() override;
  void onTradeCancel() override;

  TradeRemote* remote_ = nullptr;
  TradeHost* host_ = nullptr;
  int64_t begun_ = 0;  // when
};

}  // namespace GGAME
