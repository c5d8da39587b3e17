// The player in front of the screen.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"
#include "world/actors/GPlayer.h"

namespace GCORE {

class GCarry;

class GPlayerHost : public GPlayer, public Singleton<GPlayerHost> {
 public:
  // The server's answers to what the player did
  void onMoveRespFromNet(bool /*ok*/, int /*x*/, int /*y*/) { PENDING(); }
  void onAtkRespFromNet(bool /*ok*/, unsigned short /*skill*/) { PENDING(); }
  void onCastRespFromNet(bool /*ok*/, unsigned short /*skill*/) { PENDING(); }
  void onPetStateNotify(unsigned /*petId*/, unsigned /*state*/) { PENDING(); }

  /// Null for an unknown container.
  GCarry* getCarry(int /*container*/) {
    PENDING();
    return nullptr;
  }

  std::string account;
  unsigned petId = 0;  // 0: no pet
};

}  // namespace GCORE
