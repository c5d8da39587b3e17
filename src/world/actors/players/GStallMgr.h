// The offline stalls on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/players/GPlayerStall.h"

namespace GCORE {

class GStallMgr : public Singleton<GStallMgr> {
 public:
  void stallEnter(const StallFigure& figure);
  void stallExit(unsigned short id);
  GPlayerStall* findPlayerStall(unsigned short id) const;

  void setLayer(engine::Node* layer);
  void update(float dt);
  void updateHostMove();
  void updateAllModalDisplay();
  void onLeaveMap();
};

}  // namespace GCORE
