/*
 * Asks two questions in one window, one at a time: what goods shall cost, and whether to buy more
 * cells. init prepares a face for each, and a confirmed answer goes to the stall model before the
 * window closes. Both open methods switch faces through showFace and fill in their text
 * afterwards.
 */
#include "ui/common/trade/StallDialogWindow.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "ui/common/form/Fields.h"
#include "widget/AnswerKeys.h"

namespace GGAME {
namespace {

constexpr float leftGap = 400, topGap = 100;
constexpr int priceInputMode = 3, mostDigits = 10;

GMODEL::StallModel* model() { return GMODEL::models()->getStallModel(); }

}  // namespace

bool StallDialogWindow::init() {
  if (!build({.layout = "game/gameMenu/StallDialog.csb"})) return false;
  setName("stallDialog");
  placeAt({leftGap, engine::Director::visibleSize().height - topGap});
  const auto offer = [this] {
    // The price is read before closeView, because onClosed empties the box.
    model()->confirmPutStall(priceBox_->getString());
    closeView();
  };
  priceFace_ = addFace("panel/sellBg", offer);
  answerKeys(priceFace_, {.enter = [offer] { return offer(), true; }});  // more cells aren't bought by a key
  goodsName_ = need<engine::Text>("panel/sellBg/textName");
  priceBox_ = form::addBox(need("panel/sellBg/panelInput"), look, priceInputMode, mostDigits);
  priceBox_->setPlaceText(GSET::text(TextKey::stall_tariff_lot_tip));
  kit::keepKeyboard(this, priceBox_);
  const auto buyCells = [this] {
    model()->confirmBuyGrid();
    closeView();
  };
  cellFace_ = addFace("panel/buyGridBg", buyCells);
  cellPrice_ = need<engine::Text>("panel/buyGridBg/textPrice");
  return isComplete();
}

// Both faces name their buttons alike, so one method serves them: panelSure runs the given act,
// and panelQuit closes without telling the model.
engine::Widget* StallDialogWindow::addFace(const std::string& path, const Act& onSure) {
  onClick(path + "/panelSure", onSure);
  onClick(path + "/panelQuit", [this] { closeView(); });
  return need(path);
}

void StallDialogWindow::openPriceDialog(const std::string& goodsName) {
  showFace(priceFace_);
  // Text and keyboard come after showFace, whose closeView can lead to onClosed, and that shuts
  // the keyboard.
  goodsName_->setString(goodsName);
  priceBox_->openBoxKeyboard();
}

void StallDialogWindow::openCellDialog(const std::string& gemPrice) {
  showFace(cellFace_);
  // Set after showFace for the same reason: onClosed clears this text.
  cellPrice_->setString(gemPrice);
}

void StallDialogWindow::showFace(engine::Widget* face) {
  closeView();
  // Exactly one face is left visible, as the callers pass one of these two.
  for (engine::Widget* each : {priceFace_, cellFace_}) each->setVisible(each == face);
  showView();
}

// Leaves no price behind for the next question. The goods' name may stay, since openPriceDialog
// overwrites it.
void StallDialogWindow::onClosed() {
  priceBox_->closeBoxKeyboard();
  priceBox_->setString("");
  cellPrice_->setString("");
}

}  // namespace GGAME
