// The NPCs on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/FixedActorMgr.h"
#include "world/actors/fixed/GMapNPC.h"

namespace GCORE {

// Keeps the NPCs by id on top of the common manager. Ids lead through the inherited lookup and
// names through a search; both cast to GMapNPC, the type that npcEnter makes.
class GMapNPCMgr : public FixedActorMgr, public Singleton<GMapNPCMgr> {
 public:
  GMapNPCMgr() : FixedActorMgr("GMapNPCMgr", "npcId") {}

  void npcEnter(unsigned short id, const std::string& name, const std::string& look, const std::string& clickText,
                short x, short y);
  void npcExit(unsigned short id) { exit(id, "npcExit"); }
  GMapNPC* findNPC(unsigned short id) const { return static_cast<GMapNPC*>(actors_.find(id)); }
  GMapNPC* findNPC(const std::string& name) const;
};

}  // namespace GCORE
