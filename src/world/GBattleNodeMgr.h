// Who stands on which cell.
#pragma once

#include "base/Pending.h"
#include "world/GMonsterMgr.h"

namespace GCORE {

class GBattleNodeMgr {
 public:
  static GBattleNodeMgr* getInstance() {
    static auto* nodes = new GBattleNodeMgr;
    return nodes;
  }
  GMonster* findTargetMonster(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
