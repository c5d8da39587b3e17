// The commands of game masters.
#include "base/Pending.h"
#include "net/GNetGMMgr.h"

namespace GNET {

void GNetGMMgr::onGMSetModeResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMAddGoldResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMAddGemResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMTrackPlayerResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMSummonPlayerResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMTransmitResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMGiveGoodsResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMAddMonsterResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMSetLevelResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMAddSkillResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMDecSkillResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMSetAttributeResponse(GMsg*) { PENDING(); }
void GNetGMMgr::onGMClearBagResponse(GMsg*) { PENDING(); }

}  // namespace GNET
