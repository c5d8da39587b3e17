/*
 * Shows another player's stall and buys from it, with all state kept in the model. Clicks and the
 * buy button go to the model, and its notifications fill, mark and hide the window.
 */
#include "ui/classic/stall/RemoteStall.h"

#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/trade/StallRemoteModel.h"

namespace GGAME {
namespace {

GMODEL::StallRemoteModel* model() { return GMODEL::models()->getStallRemoteModel(); }

}  // namespace

bool RemoteStall::init() {
  if (!initStall("remoteStall", {.tipContainer = TipRemoteStall})) return false;
  nameInput_->setEnable(false);
  addButton(TextKey::stall_buy, 124, [] { model()->buy(""); });
  model()->notify = this;
  return true;
}

// Does not hide the window; onEndLookStall() does, through StallBase::close(), since this override
// would only turn to the model again.
void RemoteStall::close() { model()->clearRemote(); }

GCORE::GGoods* RemoteStall::getGoods(int cell) const { return model()->getRemoteGoods(cell); }

bool RemoteStall::onMouseClick(int cell, engine::Vec2 point) {
  model()->chooseGoods(cell);
  return GridPanel::onMouseClick(cell, point);
}

void RemoteStall::onLookStall(const std::string& name, unsigned char) {
  nameInput_->setString(name);
  show();
}

void RemoteStall::onEndLookStall() {
  showGoods();
  StallBase::close();
}

void RemoteStall::notifyChooseGoods(int cell) { grid()->setSelected(cell); }

}  // namespace GGAME
