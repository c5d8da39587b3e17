// The NPCs on the map.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "world/actors/GRole.h"

namespace GCORE {

class GMapNPC : public GRole {
 public:
  MapObjType getObjType() override { return MAP_OBJ_NPC; }
  const std::string& getClickText() const { return clickText_; }  // for the scripts

 private:
  std::string clickText_;
};

class GMapNPCMgr : public Singleton<GMapNPCMgr> {
 public:
  GMapNPC* findNPC(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
