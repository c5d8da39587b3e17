#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

namespace GGAME {

BagBase* ClassicRoot::getBag() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onCarryChanged(int /*container*/) { PENDING(); }

void ClassicRoot::onBagGoodsDeleted(int /*cell*/) { PENDING(); }

void ClassicRoot::onMoneyChanged() { PENDING(); }

void ClassicRoot::sortBag() { PENDING(); }

void ClassicRoot::updateContrastMenu(float /*dt*/) { PENDING(); }

void GLayer_GameUI::addGoodsOverlays() { PENDING(); }

void GLayer_GameUIMobile::addGoodsOverlays() { PENDING(); }

}  // namespace GGAME
