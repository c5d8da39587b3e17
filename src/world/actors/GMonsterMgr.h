// The monsters on the map.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "world/actors/GRole.h"

namespace GCORE {

class GMonster : public GRole {
 public:
  MapObjType getObjType() override { return MAP_OBJ_MONSTER; }
};

class GMonsterMgr : public Singleton<GMonsterMgr> {
 public:
  GMonster* findMonster(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
