#include "world/actors/hero/GTrackMgr.h"

#include "base/Pending.h"

namespace GCORE {

GTrackMgr::GTrackMgr(GPlayerHost*) { PENDING(); }
void GTrackMgr::trackTo(GCell) { PENDING(); }
void GTrackMgr::trackToGoods(GCell) { PENDING(); }
void GTrackMgr::trackToMining(GCell) { PENDING(); }
void GTrackMgr::trackTo(GMonster*) { PENDING(); }
void GTrackMgr::trackTo(GPlayerRemote*) { PENDING(); }
auto GTrackMgr::trackClear() -> bool {
  PENDING();
  return {};
}
auto GTrackMgr::trackCellClear() -> bool {
  PENDING();
  return {};
}
auto GTrackMgr::getKind() const -> Kind {
  PENDING();
  return {};
}

}  // namespace GCORE
