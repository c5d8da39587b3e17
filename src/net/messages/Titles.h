// The ranks and counts on a player's name plate, as they stand in messages.
#pragma once

#include "net/Read.h"
#include "world/actors/players/GPlayer.h"

namespace GNET {

struct Ranks {
  u8 transmigration, official, godLevel;

  void giveTo(GCORE::GPlayer& player) const {
    player.setOfficial(official);
    player.setTransmigration(transmigration);
    player.setGodLevel(godLevel);
  }
};

struct Honours {
  u8 dashenmo, xiaoshenmo, xiantian, xuelong;
  u16 killer, deader;

  void giveTo(GCORE::GPlayer& player) const {
    player.setDashenmoLv(dashenmo);
    player.setXiaoshenmoLv(xiaoshenmo);
    player.setXiantianLv(xiantian);
    player.setXuelongLv(xuelong);
    player.setKiller(killer);
    player.setDeader(deader);
  }
};

}  // namespace GNET
