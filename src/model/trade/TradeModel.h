// What stands behind the trade window. The server decides every step.
#pragma once

#include <array>
#include <cstdint>
#include <functional>

#include "base/GCell.h"
#include "model/AwaitedAnswer.h"
#include "model/trade/TradeNotify.h"
#include "world/goods/GGoods.h"

namespace GCORE {
class GPlayer;
}

namespace GMODEL {

class TradeModel {
 public:
  static constexpr int cellCount = 10;  // of each side

  // What the player does
  void launchTrade(GCORE::GPlayer* partner);  // null: whoever stands beside the player, who turns to him
  void putGold(int mostDigits = 0);           // asks how much; 0: as many as the dialog allows
  void putGold(const std::string& amount);
  void confirmTrade();
  void cancelTrade();
  void abandon();  // cancels without waiting for the answer
  /// For an answer that takes its time. It tells whether the trade of now still takes goods and coins then, and if not,
  /// tells the player, too.
  std::function<bool()> isStillOpen() const;

  // The cells. Null: nothing is offered there.
  GCORE::GGoods* getHostGoods(int cell) const;
  GCORE::GGoods* getRemoteGoods(int cell) const;
  void setChooseState(int cell, bool hostSide, bool chosen);
  bool isChooseState(int cell, bool hostSide) const;
  void clearChooseState();

  // What the server says
  void onLaunchNotify(unsigned short playerId);
  void addHostGoods(uint8_t cell, GCORE::GGoods* goods);
  void addRemoteGoods(uint8_t cell, std::unique_ptr<GCORE::GGoods> goods);
  void addHostCoin(unsigned amount);
  void addRemoteCoin(unsigned amount);
  void onAgreedNotify();
  void onCanceledNotify();
  void onFinishedNotify() { onCanceledNotify(); }

  static bool isOpposite(GCORE::GDirection a, GCORE::GDirection b);

  Notified<TradeNotify> notify;
  bool agreed = false;  // by either side
  unsigned hostCoin = 0, remoteCoin = 0;

 private:
  void canNotTradeTip();

  std::array<std::unique_ptr<GCORE::GGoods>, cellCount> remoteGoods_;
  bool running_ = false;
  int begun_ = 0;       // trades
  AwaitedAnswer gold_;  // sent, and not yet on the table
};

}  // namespace GMODEL
