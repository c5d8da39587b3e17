#include "ui/classic/stall/Stall.h"

#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/stall/StallTariff.h"

namespace GGAME {

StallBase* ClassicRoot::getStall() { return panel<StallBase, Stall, StallMobile>(Panel::Stall, StallBase::Own); }

StallTariffBase* ClassicRoot::getStallTariff() {
  return panel<StallTariffBase, StallTariff, StallTariffMobile>(Panel::StallTariff);
}

StallBase* ClassicRoot::getRemoteStall() {
  return panel<StallBase, Stall, StallMobile>(Panel::RemoteStall, StallBase::Remote);
}

// The player's own

void ClassicRoot::onStallOffer(int bagCell, bool offered) {
  offered ? getBag()->greenLockItem(bagCell) : getBag()->unlockItem(bagCell);
}

void ClassicRoot::onBagGoodsDeleted(int cell) {
  if (existing(Panel::Stall)) getStall()->onDeleteByBagPos(cell);
}

void ClassicRoot::onOwnStall(bool open) {
  open ? getBag()->redLockItem() : getBag()->unlockAll();
  getStall()->showGoods();
  getStall()->close();
}

// That of another, who also closes it by going out of sight

void ClassicRoot::onRemoteStall(uint16_t ownerId, Text name, const std::vector<const GCORE::StallGoods*>& goods) {
  getRemoteStall()->showRemote(ownerId, name, goods);
}

void ClassicRoot::onRemoteStallBought(int cell) { getRemoteStall()->onDeleteByStallPos(cell); }

void ClassicRoot::onRemoteStallClosed(uint16_t ownerId) {
  if (existing(Panel::RemoteStall)) getRemoteStall()->onCloseRemote(ownerId);
}

void ClassicRoot::onLeaveMap() {
  if (existing(Panel::RemoteStall)) getRemoteStall()->close();
}

}  // namespace GGAME
