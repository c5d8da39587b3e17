/*
 * Builds a door and lets the shared enter() place it.
 */
#include "world/actors/fixed/GMapDoorMgr.h"

namespace GCORE {

void GMapDoorMgr::doorEnter(unsigned short id, short x, short y, bool open) {
  enter(std::make_unique<GMapDoor>(id, open), {x, y}, "doorEnter");
}

}  // namespace GCORE
