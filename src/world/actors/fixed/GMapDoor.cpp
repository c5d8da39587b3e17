#include "world/actors/fixed/GMapDoor.h"

#include "base/Pending.h"

namespace GCORE {

void GMapDoor::setOpenState(bool) { PENDING(); }

}  // namespace GCORE
