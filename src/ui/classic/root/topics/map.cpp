#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

MiniMap* ClassicRoot::getMiniMap() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onEnterMap(GCORE::GMap* /*map*/) { PENDING(); }

void ClassicRoot::onLeaveMap() { PENDING(); }

void ClassicRoot::onMoveEnd() { PENDING(); }

void ClassicRoot::onActorEntered(GCORE::GRole& /*actor*/) { PENDING(); }

void ClassicRoot::onActorMoved(GCORE::GRole& /*actor*/) { PENDING(); }

void ClassicRoot::onActorChanged(GCORE::GRole& /*actor*/) { PENDING(); }

void ClassicRoot::onActorLeft(GCORE::GRole& /*actor*/) { PENDING(); }

void GLayer_GameUI::addMiniMap() { PENDING(); }

}  // namespace GGAME
