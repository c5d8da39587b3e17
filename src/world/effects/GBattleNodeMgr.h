// Who stands on which cell.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "world/actors/GMonsterMgr.h"

namespace GCORE {

class GBattleNodeMgr : public Singleton<GBattleNodeMgr> {
 public:
  GMonster* findTargetMonster(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
