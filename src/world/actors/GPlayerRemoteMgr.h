// The other players on the map.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "world/actors/GPlayer.h"

namespace GCORE {

class GPlayerRemote : public GPlayer {};

class GPlayerRemoteMgr : public Singleton<GPlayerRemoteMgr> {
 public:
  GPlayerRemote* findPlayer(unsigned short /*id*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
