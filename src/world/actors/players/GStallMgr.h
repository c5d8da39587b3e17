// The offline stalls on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/ActorTable.h"
#include "world/actors/players/GPlayerStall.h"

namespace GCORE {

class GStallMgr : public Singleton<GStallMgr> {
 public:
  void stallEnter(const StallFigure& figure);
  void stallExit(unsigned short id);
  // The table keeps ownership, so the pointer holds only until stallExit runs for that id.
  GPlayerStall* findPlayerStall(unsigned short id) const { return stalls_.find(id); }

  // Must be set before the first stallEnter, which otherwise only logs an error and creates
  // nothing.
  void setLayer(engine::Node* layer) { objLayer_ = layer; }
  void update(float dt);
  void updateHostMove();
  void updateAllModalDisplay();
  void updateAllNameDisplay();
  void onLeaveMap();

 private:
  ActorTable<GPlayerStall> stalls_{"GStallMgr", "stallID"};
  engine::Node* objLayer_ = nullptr;
};

}  // namespace GCORE
