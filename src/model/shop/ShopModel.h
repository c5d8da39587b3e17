// What stands behind the shop window.
#pragma once

#include <string>
#include <vector>

#include "data/GShopGoodsConfigMgr.h"
#include "model/Notified.h"

namespace GMODEL {

/// Offers are not to be kept beyond the next call.
class ShopNotify : public Notify {
 public:
  using Offers = std::vector<const GSET::GShopGoodsConfig*>;

  virtual void updateDisplay(const Offers& offers, const std::string& pageText, int tab) = 0;
  virtual void updateTreasure(const Offers& offers) = 0;
  virtual void onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) = 0;  // may be null
  virtual bool isShopOpen() const { return false; }

 protected:
  ~ShopNotify() = default;
};

/// An index counts within the page that is shown, or within the shelf of treasures. While new prices are on their way,
/// nothing is on offer: what the player sees is what is taken.
class ShopModel {
 public:
  static constexpr int tabCount = 5, pageSize = 10, treasureCount = 5;

  ~ShopModel();

  void open();            // at the first tab
  void onTableChanged();  // by the server
  bool isReading() const { return isReading_; }
  void loadTreasure();
  void selectTab(int tab);
  void nextPage();
  void prePage();
  void selectGoods(int index) { select(index, false); }
  void selectTreasure(int index) { select(index, true); }
  void buy(int index, bool treasure);     // asks how many, if the goods stack
  void buyOne(int index, bool treasure);  // asks whether
  void buyError(const std::string& message);

  Notified<ShopNotify> notify;

 private:
  using Offer = GSET::GShopGoodsConfig;
  static constexpr int treasureCategory = 5;

  const Offer* offerAt(int index, bool treasure) const;
  std::vector<Offer> fetch(int category, int page, int count, int& pages) const;
  void select(int index, bool treasure);
  void turnTo(int page);
  void readIfChanged();
  void onTableRead();
  void showAnew();

  int tables_ = 0;                       // that the server has spoken of
  std::vector<Offer> page_, treasures_;  // as they are shown; the table may be read anew at any time
  bool isReading_ = false;
  int currentTab_ = 0, currentPage_ = 0;
};

}  // namespace GMODEL
