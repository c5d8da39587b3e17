// What stands behind the bars and buttons around the running game.
#pragma once

#include <bitset>
#include <cstdint>
#include <deque>
#include <string>

#include "base/GCell.h"
#include "model/hud/CallBanner.h"
#include "model/hud/PanelNotify.h"

namespace GCORE {
class GMap;
class GRole;
}  // namespace GCORE

namespace GMODEL {

class PanelModel {
 public:
  /// A power that comes back after a while.
  struct Power {
    bool available = false;
    int seconds = -1;  // until it is ready
  };

  void update(float dt);

  // The player's state. Values without a maximum are ignored.
  void setHP(int hp) { setHP(hp, hpMax_); }
  void setHP(int hp, int max);
  void setMP(int mp) { setMP(mp, mpMax_); }
  void setMP(int mp, int max);
  void setLevel(int level);
  void setExp(unsigned exp, unsigned next);
  void setWeight(int weight, int max);
  void updateWeight();
  void setMap(GCORE::GMap* map);
  void updateLocation();
  void updateTopTips();
  void setAtkMode(int mode);
  void onTeamModeChanged(bool open);
  void notifyGuildFling(bool on);
  void updatePetPickState();
  void loadDefaultSkill(unsigned short skill);  // which the player has just gained
  void setRebornInfo(int seconds) { reborn.seconds = seconds; }
  void setShutInfo(int seconds) { shut.seconds = seconds; }
  std::string getBaoInfo() const;

  // Passing lines
  void addTopLeftTips(int kind, const std::string& text);
  void addLeftTips(int kind, const std::string& text);
  void addRightTips(int kind, const std::string& text);
  void addGoodsTips(const GCORE::GGoods* goods);
  void addCheckMPTips();
  void addCallMessageString(const std::string& document);

  // The target
  void setTargetRole(GCORE::GRole* role);  // null: none
  void setTargetRoleHP(GCORE::GRole* role, int hp, int max);
  void onAscriptionChanged(unsigned short monsterId, const std::string& name);
  void closeTarget();
  void findNextTarget(bool players);
  bool isTarget() const { return target(); }
  bool targetIsPlayer() const;
  std::string getTargetName() const;
  GCORE::GCell getTargetCell() const;

  // The belt
  void setGoods(int cell, GCORE::GGoods* goods);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void setGoodsVisibleDelay(int cell, bool visible);
  GCORE::GGoods* getBeltGoods(int cell) const;
  bool useGoods(int cell);

  // The line that the player types. Beyond the ends of the history lines are empty.
  bool sendMessage(const std::string& text);  // false: it is refused
  std::string getPreContent();
  std::string getNextContent();
  void privateChat(const std::string& name);  // begins a line to that player

  // Buttons
  void changeAtkMode();
  void changeSound();
  void openSound(bool on);
  void onRestClick();
  void onPickClick();
  void onHookClick();        // fighting by itself, on or off
  void stopAutoFight();      // the hero was rescued, or has fallen
  static void askToLeave();  // the world, for the heroes
  static void askToExit();   // the program
  void onOutGame();
  void onOutGameRefused();
  static void onExitGame();
  void onLineLost(bool lost);  // and back again

  Notified<PanelNotify> notify;
  bool autoPick = false;    // the player goes from goods to goods
  std::string fbCountdown;  // of an instance
  Power reborn, shut;

  // As the server tells them
  bool isNewRole = false;
  bool outGame = false;  // leaving waits for its answer
  bool rebornReady = false;
  int rebornCountdown = 0, braverySeconds = -1;
  uint8_t autoUseMode = 0;  // which experience goods are used by themselves; 0: none

 private:
  static GCORE::GRole* target();
  void showAscription(const std::string& owner);
  static bool say(std::string text);
  void setLeaving(bool waits);

  void updateOutGame(float dt);
  void updateAutoSay(float dt);
  void updateGoodsDelayVisible(float dt);
  void updateFBTimeCountdown(float dt);
  void updateRebornAndShut(float dt);
  void updateAutoPick(float dt);
  void updateAutoUseExp(float dt);
  void updateClock(float dt);
  void updateRebornCount();

  int hpMax_ = 100, mpMax_ = 100;
  uint8_t atkMode_ = 0;
  std::string mapName_;  // empty: on no map
  std::deque<std::string> history_;
  size_t historyCursor_ = 0;
  std::bitset<6> cellsToShow_;
  CallBanner banner_;
  struct {
    float outGame = 0, autoSay = 0, belt = 0, instance = 0, powers = 0, pick = 0, autoUse = 0, clock = 0;
  } elapsed_;
};

}  // namespace GMODEL
