#include "world/actors/fixed/GMapNPC.h"

#include "base/Pending.h"

namespace GCORE {

void GMapNPC::performClick() { PENDING(); }

}  // namespace GCORE
