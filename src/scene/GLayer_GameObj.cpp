#include "scene/GLayer_GameObj.h"

#include "base/Pending.h"

namespace GGAME {

void GLayer_GameObj::updateHostPlayer(float) { PENDING(); }
void GLayer_GameObj::onSkillShellBroadcast(unsigned short, unsigned short, unsigned short, unsigned short) {
  PENDING();
}
void GLayer_GameObj::onSkillShellDirectionBroadcast(unsigned short, unsigned short, unsigned short, GCORE::GDirection) {
  PENDING();
}
void GLayer_GameObj::onSkillCastBroadcast(unsigned short, unsigned short, unsigned short) { PENDING(); }
void GLayer_GameObj::onSkillMissileBroadcast(unsigned short, MapObjType, unsigned short, MapObjType, unsigned short,
                                             unsigned short) {
  PENDING();
}
void GLayer_GameObj::onSkillMissileBroadcast(unsigned short, MapObjType, unsigned short, GCORE::GCell) { PENDING(); }
void GLayer_GameObj::onMapTouch(GCORE::GCell) { PENDING(); }
void GLayer_GameObj::recvSkillHurt(unsigned short, unsigned, GCORE::GCell, bool, bool, unsigned short, bool) {
  PENDING();
}
void GLayer_GameObj::setDoorState(int, int, bool) { PENDING(); }
void GLayer_GameObj::setDoorAroundState(int, int, bool) { PENDING(); }

}  // namespace GGAME
