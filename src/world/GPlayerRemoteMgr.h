// The other players on the map.
#pragma once

#include "base/Pending.h"
#include "world/GPlayer.h"

namespace GCORE {

class GPlayerRemote : public GPlayer {};

class GPlayerRemoteMgr {
 public:
  static GPlayerRemoteMgr* getInstance() {
    static auto* players = new GPlayerRemoteMgr;
    return players;
  }
  GPlayerRemote* findPlayer(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
