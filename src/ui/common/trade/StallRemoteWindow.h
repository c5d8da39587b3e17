// Somebody else's stall: goods are chosen and bought.
#pragma once

#include "model/trade/StallNotify.h"
#include "ui/common/trade/StallCounter.h"

namespace GGAME {

// Receives the notices of the remote stall model, and hands those on single cells to the cells or
// to layOut of StallCounter.
class StallRemoteWindow : public StallCounter, public GMODEL::StallRemoteNotify {
 public:
  explicit StallRemoteWindow(const Look& look);
  bool init() override;

  // layOut refuses goods for a locked cell, so onLookStall has to unlock the extra cells before
  // their goods arrive.
  void addRemoteGoods(int cell, GCORE::StallGoods* goods) override { layOut(cell, goods); }
  void deleteRemoteGoods(int cell) override { layOut(cell, nullptr); }
  void onLookStall(const std::string& name, unsigned char extraCells) override;
  void onEndLookStall() override;
  void notifyChooseGoods(int cell) override;
  void setChooseState(int cell, bool chosen) override { cells_.setChosen(cell, chosen); }
  bool isChooseState(int cell) override { return cells_.isChosen(cell); }
  void clearChooseState() override { cells_.clearChosen(); }

 private:
  void clickGood(int cell);

  // Null until init; onLookStall writes the stall's name here.
  engine::Text* title_ = nullptr;
};

}  // namespace GGAME
