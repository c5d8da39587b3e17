// The skills that lie on the ground for a while, such as walls of fire.
#pragma once

#include "base/Singleton.h"

namespace GCORE {

class GMapTrapMgr : public Singleton<GMapTrapMgr> {
 public:
  void trapEnter(unsigned short id, unsigned short skill, short effectLevel, short x, short y);
  void trapExit(unsigned short id);

  void update(float dt);
  void updateHostMove();
  void onLeaveMap();
};

}  // namespace GCORE
