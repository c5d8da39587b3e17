// What stands behind the plate on which NPCs work on goods.
#pragma once

#include <cstdint>
#include <vector>

#include "base/GCell.h"
#include "model/Notified.h"
#include "model/npc/CheckHistory.h"

namespace GCORE {
class GGoods;
}  // namespace GCORE

namespace GMODEL {

class FuncPlatNotify : public Notify {
 public:
  virtual void onAddGoods(int cell, GCORE::GGoods* goods) = 0;
  virtual void onDeleteGoods(int cell) = 0;
  virtual void onHostMoveEnd(GCORE::GCell cell) = 0;
  virtual void setChooseState(int cell, bool chosen) = 0;
  virtual void clearChooseState() = 0;
  virtual void notifyGoodsVisible(int cell, bool visible) = 0;

 protected:
  ~FuncPlatNotify() = default;
};

class FuncPlatModel {
 public:
  void setNotify(FuncPlatNotify* view);  // one more

  // What the NPC accepts
  void onGoodsIdsNotify(std::vector<uint16_t> ids) { ids_ = std::move(ids); }
  void onGoodsTypesNotify(std::vector<uint8_t> types) { types_ = std::move(types); }
  bool isAllow(int bagCell) const;

  // The cells
  GCORE::GGoods* getGoods(int cell) const;
  void onGoodsAdd(int cell, GCORE::GGoods* goods);
  void onGoodsDelete(int cell);
  void setGoodsVisible(int cell, bool visible);
  void setChooseState(int cell, bool chosen);
  void clearChooseState();

  void onPreClose();  // asks for all that lies on it to go back into the bag, or into the reserve
  void onHostMoveEnd(GCORE::GCell cell);
  void onCloseView();

  CheckHistory checkHistory;  // one for all panels

 private:
  void tellAll(auto member, auto... values) const;

  std::vector<Notified<FuncPlatNotify>> views_;
  std::vector<uint16_t> ids_;
  std::vector<uint8_t> types_;
};

}  // namespace GMODEL
