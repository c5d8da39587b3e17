// The doors on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/GMapDoor.h"

namespace GCORE {

class GMapDoorMgr : public Singleton<GMapDoorMgr> {
 public:
  void doorEnter(unsigned short id, short x, short y, bool open);
  void doorExit(unsigned short id);
  GMapDoor* findDoor(unsigned short id) const;
  void onLeaveMap();
};

}  // namespace GCORE
