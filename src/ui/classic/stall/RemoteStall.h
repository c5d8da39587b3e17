// The stall of another, to buy from.
#pragma once

#include "model/trade/StallNotify.h"
#include "ui/classic/stall/StallBase.h"

namespace GGAME {

class RemoteStall : public StallBase, public GMODEL::StallRemoteNotify {
 public:
  bool init() override;
  void close() override;

  GCORE::GGoods* getGoods(int cell) const override;
  bool onMouseClick(int cell, engine::Vec2 point) override;

 private:
  void showSelected(int) override {}  // the mark is on what was chosen
  void addRemoteGoods(int, GCORE::StallGoods*) override { showGoods(); }
  void deleteRemoteGoods(int) override { showGoods(); }
  void onLookStall(const std::string& name, unsigned char extraCells) override;
  void onEndLookStall() override;
  void notifyChooseGoods(int cell) override;
};

}  // namespace GGAME
