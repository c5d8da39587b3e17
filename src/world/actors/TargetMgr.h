// The role that the player touched and where it was seen last, or the ground that was tapped since.
#pragma once

#include "base/GCell.h"
#include "base/Singleton.h"

namespace GCORE {
class GRole;
}

namespace GASSIST {

/// A target that dies or leaves the view is forgotten.
class TargetMgr : public Singleton<TargetMgr> {
 public:
  void setTouchRole(GCORE::GRole* role);  // null: none
  GCORE::GRole* getTouchRole() const;

  void setTargetRoleCell(unsigned short id, unsigned short type, const GCORE::GCell& cell);
  const GCORE::GCell& getTargetRoleCell() const { return targetCell_; }
  static bool targetOutRange(const GCORE::GCell& cell);  // too far from the player

  /// An aim for spells that are meant for the ground, and for the others when there is no enemy.
  void tapGround(const GCORE::GCell& cell);
  const GCORE::GCell& getTappedCell() const { return tappedCell_; }  // never the player's own

  // The world's news
  void onTargetMove(GCORE::GRole* role);
  void onMonsterEnterMap(GCORE::GRole* role);
  void onTargetLeave(unsigned short id, unsigned short type);
  void onRoleDelete(GCORE::GRole* role);
  void onPlayerHostMove();
  void onNoWay(const GCORE::GCell& cell);  // the player can't get there

  void releaseTargetRole();
  void releaseTargetCell() { targetCell_ = GCORE::GCell::CellNull; }
  void releaseTappedCell() { tappedCell_ = GCORE::GCell::CellNull; }
  void releaseAll();

  unsigned short targetId = 0, targetType = 0;  // 0: no target

 private:
  bool isTarget(GCORE::GRole* role) const;
  void forget();

  GCORE::GRole* touchRole_ = nullptr;
  GCORE::GCell targetCell_ = GCORE::GCell::CellNull, tappedCell_ = GCORE::GCell::CellNull;
};

}  // namespace GASSIST
