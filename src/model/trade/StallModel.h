// What stands behind the window of the player's own stall. The offline ("TG") stall goes on selling while the player is
// away.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "model/trade/StallNotify.h"
#include "world/goods/SeenGoods.h"

namespace GMODEL {

class StallModel {
 public:
  static constexpr int64_t highestPrice = 1'500'000'000;

  void openStallView();

  // The cells
  bool isCellOpened(int cell) const;
  bool isFull() const;
  void openBuyGridDialog(int cell);  // offers all locked cells up to that one
  void confirmBuyGrid();
  void onBuyGridResp(unsigned char result, unsigned char count);
  void setOpenedCells(int count);
  void onOpenCellChanged();
  void setChooseState(int cell, bool chosen);
  bool isChooseState(int cell) const;
  void clearChooseState();

  // Their goods
  GCORE::StallGoods* getHostGoods(int cell) const;
  bool isOffered(int bagCell) const;  // from there, on the stall that is kept in person
  void openPriceDialog(int bagCell);
  void confirmPutStall(const std::string& price);
  /// The same in person. False: it is no price; `onRefused` follows once the player knows.
  bool confirmOffer(const std::string& price, bool inGems, std::function<void()> onRefused);
  void addGoods(int cell, GCORE::StallGoods* goods);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void showAllGoods();
  void addTGGoods(int cell, const std::string& record);
  void deleteTGGoods(int cell);
  void onDeleteByBagPos(int bagCell);

  // The offline stall
  void startTGStall(const std::string& name);
  void stopTGStall();
  void reloadTGStall();  // after a reconnect
  void getTGStallInfo();
  void getTGMoney();
  void stallOffline();  // asks whether to leave the game
  void onStartTGStall(int64_t start);
  void onStopTGStall();
  void onTGStallInfo(int64_t start, int64_t gem, int64_t gold, const std::string& list);
  void onGetTGMoney(int64_t gem, int64_t gold);
  void onStallOfflineResp();

  // The stall that the player keeps in person
  static std::string defaultName();  // of either stall
  void startStall(const std::string& name);
  void stopStall();
  void onStartStall(const std::string& name);
  void onStopStall();
  void onHostLeaveMap() {}

  Notified<StallHostNotify> notify;
  int64_t offlineStallStart = 0;  // above 0 while one runs
  uint8_t openedCells = 0;        // bought ones

 private:
  static std::optional<std::string> acceptedName(const std::string& typed);
  void loadTGStall();

  int buyCount_ = 0;
  int priceBagPos_ = -1;
  GCORE::SeenGoods pricedGoods_;
  std::string stallName_;
  bool loaded_ = false;         // the player has looked at the offline stall
  bool collectProfit_ = false;  // the next information answers that wish
};

}  // namespace GMODEL
