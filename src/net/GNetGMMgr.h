// The commands of game masters.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

class GNetGMMgr : public Singleton<GNetGMMgr> {
 public:
  void onGMSetModeResponse(GMsg*) { PENDING(); }
  void onGMAddGoldResponse(GMsg*) { PENDING(); }
  void onGMAddGemResponse(GMsg*) { PENDING(); }
  void onGMTrackPlayerResponse(GMsg*) { PENDING(); }
  void onGMSummonPlayerResponse(GMsg*) { PENDING(); }
  void onGMTransmitResponse(GMsg*) { PENDING(); }
  void onGMGiveGoodsResponse(GMsg*) { PENDING(); }
  void onGMAddMonsterResponse(GMsg*) { PENDING(); }
  void onGMSetLevelResponse(GMsg*) { PENDING(); }
  void onGMAddSkillResponse(GMsg*) { PENDING(); }
  void onGMDecSkillResponse(GMsg*) { PENDING(); }
  void onGMSetAttributeResponse(GMsg*) { PENDING(); }
  void onGMClearBagResponse(GMsg*) { PENDING(); }
};

}  // namespace GNET
