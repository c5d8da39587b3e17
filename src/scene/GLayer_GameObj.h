// The upper layer of the map: its objects, everybody who stands among them, and the effects that play there.
#pragma once

#include "base/GCell.h"
#include "base/MapObjType.h"
#include "engine/scene/layer.h"

namespace GGAME {

class GLayer_GameObj : public engine::Layer {
 public:
  void updateHostPlayer(float dt);  // plays the effects

  void onSkillShellBroadcast(unsigned short skill, unsigned short x, unsigned short y, unsigned short level);
  void onSkillShellDirectionBroadcast(unsigned short skill, unsigned short x, unsigned short y, GCORE::GDirection dir);
  void onSkillCastBroadcast(unsigned short skill, unsigned short x, unsigned short y);
  void onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                               MapObjType targetType, unsigned short targetId, unsigned short flightTime);
  void onSkillMissileBroadcast(unsigned short skill, MapObjType sourceType, unsigned short sourceId,
                               GCORE::GCell target);
  void onMapTouch(GCORE::GCell cell);
  void recvSkillHurt(unsigned short skill, unsigned damage, GCORE::GCell cell, bool critical, bool flag,
                     unsigned short kind, bool mirrored);

  void setDoorState(int x, int y, bool open);
  void setDoorAroundState(int x, int y, bool open);
};

}  // namespace GGAME
