#include "res/GTzFloorVoiceMgr.h"

#include "base/Pending.h"

namespace GRES {

GTzFloorVoiceMgr* GTzFloorVoiceMgr::getInstance() {
  static auto* only = new GTzFloorVoiceMgr;
  return only;
}

void GTzFloorVoiceMgr::playBackgroundVoice(const std::string& /*name*/) { PENDING(); }
void GTzFloorVoiceMgr::playBackgroundStop() { PENDING(); }
void GTzFloorVoiceMgr::update(float /*dt*/) { PENDING(); }
void GTzFloorVoiceMgr::playEffectClickButtonSmall() { PENDING(); }
void GTzFloorVoiceMgr::playEffectClickButtonBig() { PENDING(); }
void GTzFloorVoiceMgr::playEffectClickButtonDialog() { PENDING(); }

}  // namespace GRES
