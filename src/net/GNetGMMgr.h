// The commands of game masters.
// The messages of each topic are defined in net/messages/.
#pragma once

#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

class GNetGMMgr : public Singleton<GNetGMMgr> {
 public:
  void onGMSetModeResponse(GMsg* msg);
  void onGMAddGoldResponse(GMsg* msg);
  void onGMAddGemResponse(GMsg* msg);
  void onGMTrackPlayerResponse(GMsg* msg);
  void onGMSummonPlayerResponse(GMsg* msg);
  void onGMTransmitResponse(GMsg* msg);
  void onGMGiveGoodsResponse(GMsg* msg);
  void onGMAddMonsterResponse(GMsg* msg);
  void onGMSetLevelResponse(GMsg* msg);
  void onGMAddSkillResponse(GMsg* msg);
  void onGMDecSkillResponse(GMsg* msg);
  void onGMSetAttributeResponse(GMsg* msg);
  void onGMClearBagResponse(GMsg* msg);
};

}  // namespace GNET
