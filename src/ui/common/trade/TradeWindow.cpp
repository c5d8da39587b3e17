/*
 * Shows both sides of a trade and passes the player's acts to the trade model. Confirming,
 * choosing and closing call the model, while goods, gold, agreement and cancelling arrive as
 * notices. Each side is a Side with cells, name and gold, so much of the work is a loop over own_
 * and partner_.
 */
#include "ui/common/trade/TradeWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/tip/GoodsTip.h"
#include "model/trade/TradeModel.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/common/root/GameRoot.h"
#include "widget/button/Meant.h"

namespace GGAME {
namespace {

constexpr int cellCount = GMODEL::TradeModel::cellCount;
constexpr float leftEdge = 100, bagRightEdge = 60;  // to the right of the middle of the screen
constexpr float topGap = 66;

GMODEL::TradeModel* model() { return GMODEL::models()->getTradeModel(); }

}  // namespace

TradeWindow::TradeWindow(const Look& look)
    : WindowFrame(look),
      own_{{look,
            {.container = GCORE::CarryTrade,
             .mayMove = [&look](int) { return !look.goodsByDrag; },  // a click puts goods down; none are taken back
             .onTap = [this](int cell) { clickGood(cell, true); }}}},
      partner_{
          {look, {.tipContainer = GMODEL::TipTradePartner, .onTap = [this](int cell) { clickGood(cell, false); }}}} {}

bool TradeWindow::init() {
  if (!build({.layout = "game/gameMenu/tradeView.csb", .draggable = true})) return false;
  setName("trade");
  own_.cells.addGoldField(need("panel/bg2/panelGold"));
  onClick("panel/bg2/butPanel", [] { model()->confirmTrade(); });
  if (!find(partner_, "panel/bg1") || !find(own_, "panel/bg2") || !isComplete()) return false;
  // Set only when both sides are complete, since the notices use their texts and cells unchecked.
  model()->notify = this;
  return true;
}

// Both panels name their parts alike, so the path alone tells the sides apart.
bool TradeWindow::find(Side& side, const std::string& path) {
  side.name = need<engine::Text>(path + "/textName");
  side.gold = need<engine::Text>(path + "/textPrice");
  return side.cells.addAll(need(path), cellCount);
}

void TradeWindow::update(float dt) {
  for (Side* side : {&own_, &partner_}) side->cells.update(dt);
}

void TradeWindow::openView() {
  // A second call during a trade would set the gold shown back to 0 and move the window.
  if (isVisible()) return;
  for (Side* side : {&own_, &partner_}) side->gold->setString("0");
  const engine::Size screen = engine::Director::visibleSize();
  placeAt({screen.width / 2 + leftEdge, screen.height - topGap});
  showView();
  GameRoot* root = GameRoot::running();
  if (!root) return;
  // The bag's right edge is fixed, so its width is taken off to get its left one. On a screen 1000
  // wide, a bag 300 wide reaches from 260 to 560, and the trade window is placed at 600.
  if (auto* bag = root->get<BagWindow>(WindowId::Bag))
    bag->openViewByCoord(screen.width / 2 + bagRightEdge - bag->boundingBox().width);
  root->closeTipDialog();
  root->closeTip();
}

void TradeWindow::closeView() {
  // Without this check, closing a hidden window would cancel a trade.
  if (!isVisible()) return;
  WindowFrame::closeView();
  // The window is hidden first, so a further closeView that comes out of this call returns at once
  // and cancels nothing twice.
  model()->cancelTrade();
}

void TradeWindow::clickGood(int cell, bool hostSide) {
  // In the other looks a click puts goods down, so it must not choose them or open a tip as well.
  if (!look.goodsByDrag) return;
  side(hostSide).cells.showTip(cell);
  model()->setChooseState(cell, hostSide, true);
}

void TradeWindow::onTradeStart(const std::string& hostName, const std::string& partnerName) {
  own_.name->setString(hostName);
  partner_.name->setString(partnerName);
  openView();
  hasChanged(this);
}

void TradeWindow::onAgreeNotify() {
  // icon is used unchecked here, which relies on find having added cellCount cells to each side.
  for (Side* side : {&own_, &partner_})
    for (int cell = 0; cell < cellCount; ++cell) side->cells.icon(cell)->setCoverState();
}

void TradeWindow::onTradeCancel() {
  for (Side* side : {&own_, &partner_}) side->cells.deleteAllGoods();
  clearChooseState();
  // The closeView of the base class, because the own one would call cancelTrade for a trade that
  // is already cancelled.
  WindowFrame::closeView();
}

void TradeWindow::clearChooseState() {
  for (Side* side : {&own_, &partner_}) side->cells.clearChosen();
}

}  // namespace GGAME
