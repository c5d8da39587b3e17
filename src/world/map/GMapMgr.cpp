#include "world/map/GMapMgr.h"

#include "base/Pending.h"

namespace GCORE {

auto GMapMgr::loadMap(const std::string&) -> GMap* {
  PENDING();
  return {};
}
void GMapMgr::releaseReplaced() { PENDING(); }

}  // namespace GCORE
