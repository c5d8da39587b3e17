// What stands behind the depository window.
#pragma once

#include <cstdint>

#include "model/Notified.h"

namespace GCORE {
class GGoods;
}  // namespace GCORE

namespace GMODEL {

/// Its cells are those of the page that is shown.
class StoreNotify : public Notify {
 public:
  virtual void onGoodsAdd(int cell, GCORE::GGoods* goods) = 0;
  virtual void onGoodsDelete(int cell) = 0;
  virtual void notifyGoodsVisible(int cell, bool visible) = 0;
  virtual void updatePage(int page) = 0;
  virtual void clearChooseState() {}

 protected:
  ~StoreNotify() = default;
};

class StoreModel {
 public:
  static constexpr int pageSize = 49, pageCount = 5;

  // By the cells of the whole depository
  void onGoodsAdd(int storeCell, GCORE::GGoods* goods);
  void onGoodsDelete(int storeCell);
  void setGoodsVisible(int storeCell, bool visible);

  // By those of the page that is shown
  GCORE::GGoods* getGoods(int cell) const;
  int getRealPos(int cell) const { return currentPage_ * pageSize + cell; }
  void clearChooseState();

  void selectPage(int page);  // offers one that isn't open yet for sale
  void updateNowPage();

  Notified<StoreNotify> notify;
  uint8_t openedPage = 0;  // the last one that the player may use

 private:
  int currentPage_ = 0;
};

}  // namespace GMODEL
