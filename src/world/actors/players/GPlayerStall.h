// The figure that keeps a stall for a player who has gone offline.
#pragma once

#include "world/actors/players/GPlayer.h"

namespace GCORE {

/// As the server describes it.
struct StallFigure {
  unsigned short id = 0;
  std::string ownerName, stallName;
  GCell cell;
  GDirection dir = 0;
  unsigned short weaponId = 0, armorId = 0, thirdId = 0;
  uint8_t hair = 0, sex = 0;
};

class GPlayerStall : public GPlayer {
 public:
  MapObjType getObjType() const override { return MAP_OBJ_STALL; }
};

}  // namespace GCORE
