/*
 * Shows another player's stall and passes choice and purchase on to the remote stall model. A look
 * begins with onLookStall, which names the stall and opens its extra cells, and ends with
 * onEndLookStall, which empties them. A tap only reports the cell to the model; mark and label
 * change in notifyChooseGoods.
 */
#include "ui/common/trade/StallRemoteWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/tip/GoodsTip.h"
#include "model/trade/StallRemoteModel.h"
#include "ui/common/root/GameRoot.h"

namespace GGAME {
namespace {

GMODEL::StallRemoteModel* model() { return GMODEL::models()->getStallRemoteModel(); }

}  // namespace

StallRemoteWindow::StallRemoteWindow(const Look& look)
    : StallCounter(look, {.tipContainer = GMODEL::TipRemoteStall, .alwaysTaps = true, .onTap = [this](int cell) {
                            clickGood(cell);
                          }}) {}

bool StallRemoteWindow::init() {
  if (!buildCounter("game/gameMenu/StallLayerOther.csb")) return false;
  setName("otherStall");
  placeAt({0, engine::Director::visibleSize().height - topGap});
  title_ = need<engine::Text>("panel/titleNode/name");
  onClick("panel/panelBuy", [] { model()->buy(); });
  if (!isComplete()) return false;
  // Set last, so that a window with parts not found never receives notices.
  model()->notify = this;
  return true;
}

void StallRemoteWindow::clickGood(int cell) {
  model()->chooseGoods(cell);
  if (look.goodsByDrag) cells_.showTip(cell);
}

void StallRemoteWindow::notifyChooseGoods(int cell) {
  // Earlier marks go first, so that one cell at most is chosen.
  cells_.clearChosen();
  cells_.setChosen(cell, true);
  showGoodsInfo(model()->getRemoteGoods(cell));
}

void StallRemoteWindow::onLookStall(const std::string& name, unsigned char extraCells) {
  title_->setString(name);
  // Passed in place of a cell, so that the look begins without the mark and label of an earlier
  // choice.
  notifyChooseGoods(DropCode::none);
  unlock(extraCells);
  showView();
}

void StallRemoteWindow::onEndLookStall() {
  clearCells();
  closeView();
}

}  // namespace GGAME
