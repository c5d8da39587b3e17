// A trade: what each side offers in goods and gold.
#pragma once

#include "model/trade/TradeNotify.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/goods/GoodsCells.h"

namespace GGAME {

// Holds what both sides offer and takes the notices of the trade model. Wherever hostSide is
// passed, true means the player's own side and false the partner's.
class TradeWindow : public WindowFrame, public GMODEL::TradeNotify, public DragInterface {
 public:
  explicit TradeWindow(const Look& look);
  bool init() override;
  void update(float dt) override;
  void openView() override;   // stays as it is when it is open
  void closeView() override;  // calls the trade off

  // Only the own cells are asked, so goods can't be dropped on the partner's side.
  DropCode captureDragItem(engine::Vec2 point) override { return own_.cells.capture(point); }

  void onTradeStart(const std::string& hostName, const std::string& partnerName) override;
  void onHostAddGoods(int cell, GCORE::GGoods* goods) override { own_.cells.setGoods(cell, goods); }
  void onRemoteAddGoods(int cell, GCORE::GGoods* goods) override { partner_.cells.setGoods(cell, goods); }
  // Amounts come as finished text and are shown as they are; openView puts both back to 0 for a
  // new trade.
  void onHostAddGold(const std::string& amount) override { own_.gold->setString(amount); }
  void onRemoteAddGold(const std::string& amount) override { partner_.gold->setString(amount); }
  void onAgreeNotify() override;
  void onTradeCancel() override;
  void setChooseState(int cell, bool hostSide, bool chosen) override { side(hostSide).cells.setChosen(cell, chosen); }
  bool isChooseState(int cell, bool hostSide) override { return side(hostSide).cells.isChosen(cell); }
  void clearChooseState() override;

 private:
  // The texts are null until TradeWindow::find has run for this side.
  struct Side {
    GoodsCells cells;
    engine::Text *name = nullptr, *gold = nullptr;
  };

  Side& side(bool hostSide) { return hostSide ? own_ : partner_; }
  bool find(Side& side, const std::string& path);
  void clickGood(int cell, bool hostSide);

  // In the layout, own_ is panel/bg2 and partner_ is panel/bg1.
  Side own_, partner_;
};

}  // namespace GGAME
