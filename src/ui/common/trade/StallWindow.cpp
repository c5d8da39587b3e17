/*
 * Lets the player fill, name, open and close a stall. Buttons and taps call the stall model, and
 * its notices change the cells, the name box and the question window. Bag and question window are
 * looked up through the running GameRoot at each use, so either may be absent.
 */
#include "ui/common/trade/StallWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "ui/common/form/Fields.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/common/root/GameRoot.h"
#include "ui/common/trade/StallDialogWindow.h"

namespace GGAME {
namespace {

constexpr float leftGap = 100;
constexpr int longestName = 20;

GMODEL::StallModel* model() { return GMODEL::models()->getStallModel(); }

// Null when no GameRoot is running, so the result has to be checked before use.
template <class Window>
Window* other(WindowId id) {
  return GameRoot::running() ? GameRoot::running()->get<Window>(id) : nullptr;
}
StallDialogWindow* dialog() { return other<StallDialogWindow>(WindowId::StallDialog); }

}  // namespace

StallWindow::StallWindow(const Look& look)
    : StallCounter(look, {.container = GCORE::CarryStall,
                          .mayMove = [](int cell) { return model()->isCellOpened(cell); },
                          .onTap = [this](int cell) { clickGood(cell); }}) {}

bool StallWindow::init() {
  if (!buildCounter("game/gameMenu/StallLayer.csb")) return false;
  setName("stall");
  nameBox_ = form::addBox(need("panel/inputPanel"), look, CE::GMyInputBox::ModeSingleLine, longestName);
  // Doesn't close the window: that happens in onStartStall, once the stall has its name.
  onClick("panel/panelSure", [this] { model()->startTGStall(nameBox_->getString()); });
  onClick("panel/panelQuit", [this] {
    model()->stopTGStall();
    closeView();
  });
  onClick("panel/offlineBtn", [] { model()->getTGMoney(); });
  // In such a look the label also follows the mouse; otherwise it changes with a tap.
  if (!look.goodsByDrag) labelHoveredGoods();
  if (!isComplete()) return false;
  model()->notify = this;
  return true;
}

void StallWindow::labelHoveredGoods() {
  need("panel")->listen(engine::MouseHandlers{.move = [this](engine::MouseEvent* event) {
    if (!isVisible()) return;
    // Over a cell without goods the last label stays, rather than vanishing.
    if (const auto* goods = model()->getHostGoods(cells_.cellAt(event->location()))) showGoodsInfo(goods);
  }});
}

void StallWindow::onShown() {
  // While a stall runs, onStartStall has disabled the name box, so the keyboard is opened only
  // when no start is recorded.
  if (model()->offlineStallStart <= 0) nameBox_->openBoxKeyboard();
  showGoodsInfo(nullptr);
  placeAt({leftGap, engine::Director::visibleSize().height - topGap});
  // Comes after placeAt, because the bag is put at this window's right edge: with a box from x 100
  // that is 300 wide, at 400.
  if (auto* bag = other<BagWindow>(WindowId::Bag)) bag->openViewByCoord(boundingBox().x + boundingBox().width);
}

void StallWindow::onClosed() {
  nameBox_->closeBoxKeyboard();
  // A question about this stall doesn't outlast its window.
  if (auto* asking = dialog()) asking->closeView();
}

void StallWindow::clickGood(int cell) {
  // A tap on a cell that isn't opened leads to the offer to buy more, and neither chooses it nor
  // shows a tip.
  if (!model()->isCellOpened(cell)) return model()->openBuyGridDialog(cell);
  cells_.showTip(cell);
  showGoodsInfo(model()->getHostGoods(cell));
  // The choice goes through the model rather than straight to cells_, so that the model knows of
  // it.
  model()->setChooseState(cell, true);
}

void StallWindow::showOpenCellDialog(const std::string& gemPrice) {
  if (auto* asking = dialog()) asking->openCellDialog(gemPrice);
}

void StallWindow::showPriceDialog(const std::string& goodsName) {
  if (auto* asking = dialog()) asking->openPriceDialog(goodsName);
}

void StallWindow::onStartStall(const std::string& name) {
  nameBox_->setString(name);
  // The name stays fixed from here until onStopStall enables the box again.
  nameBox_->setEnable(false);
  closeView();
}

void StallWindow::onStopStall() { nameBox_->setEnable(true); }

}  // namespace GGAME
