// The doors on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/FixedActorMgr.h"
#include "world/actors/fixed/GMapDoor.h"

namespace GCORE {

// Keeps the doors by id, with entering and leaving left to the base class.
class GMapDoorMgr : public FixedActorMgr, public Singleton<GMapDoorMgr> {
 public:
  GMapDoorMgr() : FixedActorMgr("GMapDoorMgr", "doorId") {}

  void doorEnter(unsigned short id, short x, short y, bool open);
  void doorExit(unsigned short id) { exit(id, "doorExit"); }
  // The cast holds because doorEnter() puts nothing but GMapDoor into the table.
  GMapDoor* findDoor(unsigned short id) const { return static_cast<GMapDoor*>(actors_.find(id)); }
};

}  // namespace GCORE
