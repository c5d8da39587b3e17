// The role that the player touched, and where it was seen last.
#pragma once

#include "base/GCell.h"
#include "base/Singleton.h"

namespace GCORE {
class GRole;
}

namespace GASSIST {

/// A target that dies or leaves the view is forgotten. A tap on the map sets the cell alone.
class TargetMgr : public Singleton<TargetMgr> {
 public:
  void setTouchRole(GCORE::GRole* role);  // null: none
  GCORE::GRole* getTouchRole() const;

  void setTargetRoleCell(unsigned short id, unsigned short type, const GCORE::GCell& cell);
  const GCORE::GCell& getTargetRoleCell() const { return targetCell; }
  static bool targetOutRange(const GCORE::GCell& cell);  // too far from the player

  // The world's news
  void onTargetMove(GCORE::GRole* role);
  void onMonsterEnterMap(GCORE::GRole* role);
  void onTargetLeave(unsigned short id, unsigned short type);
  void onRoleDelete(GCORE::GRole* role);
  void onPlayerHostMove() {}

  void releaseTargetRole();
  void releaseTargetCell() { targetCell = GCORE::GCell::CellNull; }
  void releaseAll();

  unsigned short targetId = 0, targetType = 0;  // 0: no target
  GCORE::GCell targetCell = GCORE::GCell::CellNull;

 private:
  bool isTarget(GCORE::GRole* role) const;
  void forget();

  GCORE::GRole* touchRole_ = nullptr;
};

}  // namespace GASSIST
