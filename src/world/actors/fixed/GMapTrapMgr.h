// The skills that lie on the ground for a while, such as walls of fire.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/FixedActorMgr.h"

namespace GCORE {

class GMapTrapMgr : public FixedActorMgr, public Singleton<GMapTrapMgr> {
 public:
  GMapTrapMgr() : FixedActorMgr("GMapTrapMgr", "trapId") {}

  void trapEnter(unsigned short id, unsigned short skill, short effectLevel, short x, short y);
  void trapExit(unsigned short id) { exit(id, "trapExit"); }
};

}  // namespace GCORE
