// The siege of the castle.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::onQRNStartNotify(GMsg*) { PENDING(); }
void GNetWorkMgr::onQRNStopNotify(GMsg*) { PENDING(); }
void GNetWorkMgr::onQRNChangeOwnerNotify(GMsg*) { PENDING(); }

}  // namespace GNET
