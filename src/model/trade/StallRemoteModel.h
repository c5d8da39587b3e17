// What stands behind the window of somebody else's stall: one kept in person, or an offline ("TG") one.
#pragma once

#include <array>
#include <deque>

#include "model/trade/StallNotify.h"
#include "model/trade/StallOffers.h"

namespace GCORE {
class GPlayer;
}

namespace GMODEL {

class StallRemoteModel {
 public:
  // Looking
  void lookTGRemoteStall(unsigned short stallId);
  void onLookRemote(unsigned short playerId, unsigned char extraCells, const std::string& name);
  void onTGLookRemoteStall(unsigned short stallId, unsigned char extraCells, const std::string& list);
  void closeRemoteStall(unsigned short id, bool offline = false);
  void onHostLeaveMap();
  void clearRemote();

  // The cells
  GCORE::StallGoods* getRemoteGoods(int cell) const;
  void addRemoteGoods(int cell, stall::Offer goods);
  void onDeleteByStallPos(int cell);
  void chooseGoods(int cell);
  void setChooseState(int cell, bool chosen);
  bool isChooseState(int cell) const;
  void clearChooseState();

  // Buying
  void buy(const std::string& afterPrice = ",");  // the chosen goods, if the player confirms
  void onStallBuyResp(unsigned char result, unsigned char cell, unsigned short sellerId);
  void onTGBuyResp(unsigned char result, unsigned short stallId, unsigned char cell);

  Notified<StallRemoteNotify> notify;

 private:
  struct Seller {
    unsigned short id = 0;  // of the player, or of the offline stall; 0: none
    bool offline = false;
    bool operator==(const Seller&) const = default;
  };
  struct Purchase {
    Seller seller;
    int cell = -1;
  };

  void send(Purchase purchase);
  void onResult(unsigned char result, Purchase purchase, const GCORE::GPlayer* seller);

  std::array<stall::Offer, stall::maxCells> remoteGoods_;
  Seller lookedAt_;
  int chosen_ = -1;
  std::deque<Purchase> underWay_;  // from offline stalls, as they were sent
};

}  // namespace GMODEL
