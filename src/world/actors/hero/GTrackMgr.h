// Walks the local player to a cell, to goods, to a rock or up to an enemy, and acts there.
#pragma once

#include "base/GCell.h"

namespace GCORE {

class GMonster;
class GPlayerHost;
class GPlayerRemote;
class TrackCallback;

class GTrackMgr {
 public:
  enum Kind { None = 0, Goods = 1, Player = 2, Monster = 3, Mining = 6, Cell = 11 };

  explicit GTrackMgr(GPlayerHost* owner);

  void trackTo(GCell cell);
  void trackToGoods(GCell cell);
  void trackToMining(GCell cell);
  void trackTo(GMonster* monster);
  void trackTo(GPlayerRemote* player);
  bool trackClear();      // true: one was running
  bool trackCellClear();  // only one to a cell
  Kind getKind() const;

  TrackCallback* listener = nullptr;  // forgotten when a track is cleared
  bool ignoreStep = false;            // attack from next to the enemy, whatever the option says
};

}  // namespace GCORE
