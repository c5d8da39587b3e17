// The monsters on the map.
#pragma once

#include "base/Pending.h"
#include "world/GRole.h"

namespace GCORE {

class GMonster : public GRole {
 public:
  MapObjType getObjType() override { return MAP_OBJ_MONSTER; }
};

class GMonsterMgr {
 public:
  // The manager is made on the first call and never deleted, so the pointer stays valid until the
  // program ends.
  static GMonsterMgr* getInstance() {
    static auto* monsters = new GMonsterMgr;
    return monsters;
  }
  GMonster* findMonster(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
