// What stands behind the bars and buttons around the running game.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "base/GCell.h"

namespace GCORE {
class GGoods;
class GMap;
class GRole;
}  // namespace GCORE

namespace GMODEL {

class PanelModel {
 public:
  void update(float dt);
  void openSound(bool on);

  // The player's state
  void setHP(int hp);
  void setHP(int hp, int max);
  void setMP(int mp, int max);
  void setLevel(int level);
  void setExp(unsigned exp, unsigned next);
  void setMap(GCORE::GMap* map);
  void updateLocation();
  void updateWeight();
  void setAtkMode(int mode);
  void changeAtkMode();
  void updatePetPickState();
  void loadDefaultSkill(unsigned short skill);
  void setRebornInfo(int seconds);
  void setShutInfo(int seconds);

  // Passing lines
  void addTopLeftTips(int kind, const std::string& text);
  void addLeftTips(int kind, const std::string& text);
  void addRightTips(int kind, const std::string& text);
  void addGoodsTips(const GCORE::GGoods* goods);
  void addCheckMPTips();
  void addCallMessageString(const std::string& text);

  // The target
  void setTargetRole(GCORE::GRole* role);  // null: none
  void setTargetRoleHP(GCORE::GRole* role, int hp, int max);
  void onAscriptionChanged(unsigned short monsterId, const std::string& name);
  bool isTarget() const;
  GCORE::GCell getTargetCell() const;

  // The belt
  void useGoods(int cell);
  void setGoods(int cell, GCORE::GGoods* goods);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void setGoodsVisibleDelay(int cell, bool visible);

  void privateChat(const std::string& name);  // begins a line to that player

  bool autoPick = false;    // the pick-up button is held on
  bool pickRun = false;     // the player is on the way to goods
  std::string fbCountdown;  // of an instance

  // As the server tells them
  bool isNewRole = false;
  bool outGame = false;  // leaving waits for its answer
  bool rebornReady = false;
  int rebornCountdown = 0, braverySeconds = -1;
  uint8_t autoUseMode = 0;  // which experience goods are used by themselves; 0: none
  void onTeamModeChanged(bool open);
};

}  // namespace GMODEL
