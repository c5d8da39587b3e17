#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

void GLayer_GameUI::onShortcut(Shortcut /*shortcut*/) { PENDING(); }

void GLayer_GameUI::onHP(int /*current*/, int /*most*/) { PENDING(); }

void GLayer_GameUI::onMP(int /*current*/, int /*most*/) { PENDING(); }

void GLayer_GameUI::onLevel(int /*level*/) { PENDING(); }

void GLayer_GameUI::onExp(int64_t /*current*/, int64_t /*most*/) { PENDING(); }

void GLayer_GameUI::onAtkMode(int /*mode*/) { PENDING(); }

void GLayer_GameUI::onEnterMap(GCORE::GMap* /*map*/) { PENDING(); }

void GLayer_GameUI::onMoveEnd() { PENDING(); }

void GLayer_GameUI::onAttributesChanged() { PENDING(); }

void GLayer_GameUI::onCarryChanged(int /*container*/) { PENDING(); }

void GLayer_GameUI::onGoodsGained(GCORE::GGoods& /*goods*/) { PENDING(); }

void GLayer_GameUI::onTeamSettings(bool /*open*/, int /*pickMode*/) { PENDING(); }

void GLayer_GameUI::addTip(TipColor /*color*/, Text /*text*/) { PENDING(); }

void GLayer_GameUI::privateChat(Text /*name*/) { PENDING(); }

}  // namespace GGAME
