// The NPCs on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/GMapNPC.h"

namespace GCORE {

class GMapNPCMgr : public Singleton<GMapNPCMgr> {
 public:
  void npcEnter(unsigned short id, const std::string& name, const std::string& look, const std::string& clickText,
                short x, short y);
  void npcExit(unsigned short id);
  GMapNPC* findNPC(unsigned short id) const;
  GMapNPC* findNPC(const std::string& name) const;

  void update(float dt);
  void updateHostMove();
  void onLeaveMap();
};

}  // namespace GCORE
