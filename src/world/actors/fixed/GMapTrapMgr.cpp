/*
 * Builds a trap from the announced values and hands it to the common manager with its cell.
 */
#include "world/actors/fixed/GMapTrapMgr.h"

#include "world/actors/fixed/GMapTrap.h"

namespace GCORE {

void GMapTrapMgr::trapEnter(unsigned short id, unsigned short skill, short effectLevel, short x, short y) {
  enter(std::make_unique<GMapTrap>(id, skill, static_cast<unsigned short>(effectLevel)), {x, y}, "trapEnter");
}

}  // namespace GCORE
