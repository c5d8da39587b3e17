// The other players on the map.
#pragma once

#include <string>
#include <vector>

#include "base/Singleton.h"
#include "world/actors/ActorTable.h"
#include "world/actors/players/GPlayerRemote.h"

namespace GCORE {

class GPlayerRemoteMgr : public Singleton<GPlayerRemoteMgr> {
 public:
  void playerEnter(unsigned short id, const std::string& name, short x, short y, GDirection dir, PlayMode mode,
                   unsigned char enterMode);
  void playerExit(unsigned short id);
  void playerChangeId(unsigned short oldId, unsigned short newId);
  void onMoveBroadcast(unsigned short id, short x, short y, GDirection dir);
  void onTransferBroadcast(unsigned short id, short x, short y);
  void onHPorMPchange(unsigned short id, int hp, int mp);
  void onExperienceChange(unsigned short id, unsigned exp);
  void onLevelChange(unsigned short id, int level);

  GPlayerRemote* findPlayer(unsigned short id) const { return players_.find(id); }
  GPlayerRemote* findPlayer(const std::string& name) const;  // of several, the one with the lowest id

  void setLayer(engine::Node* layer) { objLayer_ = layer; }
  void update(float dt);
  void updateRoleAnimation(float dt);
  void updateHostMove();
  void onLeaveMap();

  // Something has changed that all of them show.
  void updateAll();  // the colours of their names
  void updateAllNameDisplay();
  void updateAllLBufferDisplay();
  void updateAllModalDisplay();
  void update_display_name(bool shown);

 private:
  ActorTable<GPlayerRemote> players_{"GPlayerRemoteMgr", "playerID"};
  std::vector<std::unique_ptr<GPlayerRemote>> leaving_;  // gone, but drawn until their effects have played
  engine::Node* objLayer_ = nullptr;
};

}  // namespace GCORE
