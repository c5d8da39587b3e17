// What stands behind the shop window.
#pragma once

#include <string>
#include <vector>

#include "model/Notified.h"

namespace GSET {
struct GShopGoodsConfig;
}

namespace GMODEL {

/// Offers belong to the shop's table, which may be read anew: they are not to be kept.
class ShopNotify : public Notify {
 public:
  using Offers = std::vector<const GSET::GShopGoodsConfig*>;

  virtual void updateDisplay(const Offers& offers, const std::string& pageText, int tab) = 0;
  virtual void updateTreasure(const Offers& offers) = 0;
  virtual void onGoodsSelected(const GSET::GShopGoodsConfig* offer, int index, bool treasure) = 0;  // may be null

 protected:
  ~ShopNotify() = default;
};

/// An index counts within the page that is shown, or within the shelf of treasures.
class ShopModel {
 public:
  static constexpr int tabCount = 5, pageSize = 10, treasureCount = 5;

  void open();  // at the first tab; fetches the table if the server has changed it
  void loadTreasure();
  void selectTab(int tab);
  void nextPage();
  void prePage();
  void selectGoods(int index) { select(index, false); }
  void selectTreasure(int index) { select(index, true); }
  void buy(int index, bool treasure);
  void buyError(const std::string& message);

  Notified<ShopNotify> notify;

 private:
  static constexpr int treasureCategory = 5;

  const GSET::GShopGoodsConfig* offerAt(int index, bool treasure) const;
  void select(int index, bool treasure);
  void turnTo(int page);
  void reloadIfChanged();
  void onReloaded();

  int currentTab_ = 0, currentPage_ = 0;
};

}  // namespace GMODEL
