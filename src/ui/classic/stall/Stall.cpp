/*
 * Runs the player's own stall: goods dropped on it get a price, and the bag shows what is on
 * offer. The model holds the offers and calls back here when they change, upon which showOffers()
 * redraws the cells and the bag's locks. With a mouse the price question waits from the drop until
 * the release, while StallMobile asks at once.
 */
#include "ui/classic/stall/Stall.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/trade/StallModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/goods/LayerDragBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/stall/StallTariff.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

auto* host() { return GCORE::GPlayerHost::getInstance(); }
GMODEL::StallModel* model() { return GMODEL::models()->getStallModel(); }

}  // namespace

bool OwnStall::init() {
  if (!initStall("stall", {.container = GCORE::CarryStall})) return false;
  nameInput_->setString(model()->defaultName());
  addButton(TextKey::stall_start, 40, [this] { model()->startStall(nameInput_->getString()); });
  addButton(TextKey::stall_stop, 124, [] { GNET::GNetBehaviorMgr::getInstance()->requestStallStop(); });
  model()->notify = this;
  return true;
}

void OwnStall::setVisible(bool visible) {
  StallBase::setVisible(visible);
  auto* root = ClassicRoot::running();
  if (!root) return;
  // The bag comes along with the stall, placed by its box. When the stall goes, an existing price
  // dialog is closed too.
  if (visible) return root->getBag()->showByStall(boundingBox());
  if (root->existing(Panel::StallTariff)) root->getStallTariff()->close();
}

/// Of an open stall nothing is taken. What the mouse puts down there goes back, with a word.
bool OwnStall::mayMove(int) const {
  const LayerDragBase* hand = LayerDragBase::running();
  return !host()->isStalling() || (hand && hand->isCarrying());
}

void OwnStall::askForPrice(int bagPos) {
  if (auto* root = ClassicRoot::running()) root->getStallTariff()->setBagPos(bagPos);
}

void OwnStall::showPriceDialog(const std::string& goodsName) {
  if (auto* root = ClassicRoot::running()) root->getStallTariff()->openPriceDialog(goodsName);
}

void OwnStall::onStartStall(const std::string&) {
  // The locks in the bag are brought up to date before the window closes, as the bag is where the
  // offers are still seen.
  showOffers();
  close();
}

/// Goods that are offered stay in the bag, locked, and are faint once the stall has opened.
void OwnStall::showOffers() {
  showGoods();
  auto* root = ClassicRoot::running();
  if (!root) return;
  BagBase* bag = root->getBag();
  // Everything is unlocked first, so that goods no longer offered lose their lock; the loop then
  // locks the present offers anew.
  bag->unlockAll();
  for (int cell = 0; cell < host()->bag.MaxSize; ++cell)
    if (model()->isOffered(cell)) bag->greenLockItem(cell);
  if (host()->isStalling()) bag->redLockItem();
}

void Stall::onGoodsDropped(int container, int cell) {
  // Only remembered here. The position says that a question is due, and pendingGoods_ lets the
  // release check that the goods are still there.
  pendingBagPos_ = cell;
  pendingGoods_ = {container, cell};
}

bool Stall::onMouseClick(int cell, engine::Vec2 point) {
  pendingBagPos_ = -1;  // a dialog has kept the last release to itself
  return OwnStall::onMouseClick(cell, point);
}

void Stall::onMouseRelease() {
  // Taken and reset in one step, so one drop leads to one question at most. -1 means that nothing
  // was dropped. If the goods have gone meanwhile, a chat line says so instead.
  const int cell = std::exchange(pendingBagPos_, -1);
  if (cell >= 0) pendingGoods_.findAll() ? askForPrice(cell) : GMODEL::addTooLateLine();
}

void Stall::onMouseUp(engine::MouseEvent* event) {
  // Forgets the drop, so that no later release asks for its price.
  pendingBagPos_ = -1;
  OwnStall::onMouseUp(event);
}

}  // namespace GGAME
