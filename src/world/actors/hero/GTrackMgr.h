// Walks the local player to a cell, to goods, to a rock or up to an enemy, and acts there.
#pragma once

#include "base/GCell.h"
#include "world/map/GPathFindMgr.h"

namespace GCORE {

class GMonster;
class GPlayerHost;
class GPlayerRemote;
class GRole;
class TrackCallback;

class GTrackMgr {
 public:
  enum Kind { None = 0, Goods = 1, Player = 2, Monster = 3, Mining = 6, Cell = 11 };

  explicit GTrackMgr(GPlayerHost* owner) : owner_(owner) {}

  void trackTo(GCell cell);
  void trackToGoods(GCell cell);
  void trackToMining(GCell cell);
  void trackTo(GMonster* monster);
  void trackTo(GPlayerRemote* player);
  bool trackClear();      // true: one was running
  bool trackCellClear();  // only one to a cell
  Kind getKind() const { return kind_; }

  void update(float dt);  // takes the next step, or strikes
  void onMoveFail() { goReTrack(); }
  void onEnterMap() { onLeaveMap(); }
  void onLeaveMap();

  TrackCallback* listener = nullptr;  // forgotten when a track is cleared
  bool ignoreStep = false;            // attack from next to the enemy, whatever the option says

 private:
  // The way
  void start(Kind kind, GCell target, unsigned short targetId = 0);
  void findPathsTo(GCell target);
  void onSearched(bool finished);
  bool endsOnTarget() const { return kind_ == Goods || kind_ == Cell; }  // or beside it
  void giveUp();
  bool isOwnerReady() const;
  void goPath();
  void trackMoveOver();
  void stepTo(GCell cell);
  void goReTrack();
  GCell pathNode(size_t index) const;  // of those still to walk; the null cell behind the last
  void goContinueCellMining();

  // The enemy. Both are null when it is gone or dead.
  GMonster* findMonster() const;
  GPlayerRemote* findPlayer() const;
  void goContinueMonster();
  void goContinuePlayer();
  GCell aimAt(const GPlayerRemote& player) const;
  void closeIn(GRole& enemy, GCell cell);
  void follow(GCell cell);
  unsigned short blowFor(GCell cell, bool mayThrust) const;  // 0: none reaches it
  bool seeksThrust() const;
  void goThrustPosition(GCell enemy);
  void leavePathFor(GCell cell);
  bool canMoveToAssassinate(GCell start, GCell target, GCell& result) const;

  GPlayerHost* const owner_;
  Kind kind_ = None;
  unsigned short targetId_ = 0;
  GCell target_ = GCell::CellNull;    // where the path leads
  GCell stepCell_ = GCell::CellNull;  // where the last step should have taken the player
  GCell held_ = GCell::CellNull;      // taken from the path, and not yet walked
  Path path_;
};

}  // namespace GCORE
