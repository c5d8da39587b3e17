// The hub: what the scenes, the world, the windows and the network share about the running game.
#pragma once

#include <cstdint>
#include <string>

#include "base/GCell.h"
#include "base/KnownSkills.h"
#include "base/Singleton.h"
#include "engine/base/types.h"
#include "widget/Screen.h"

namespace GCORE {
class GRole;
}

namespace GMODEL {
class LoginListener;
class RoleListener;
}  // namespace GMODEL

namespace GGAME {

class GLayer_GameObj;
class GLayer_GameTile;
class GSceneGame;
class GSceneInit;

class GGameMgr : public Singleton<GGameMgr> {
 public:
  static bool isMobile() { return Screen::mobile; }

  // The running scenes enter and leave themselves.
  GSceneInit* sceneInit = nullptr;
  GSceneGame* sceneGame = nullptr;
  GMODEL::LoginListener* sceneLogin = nullptr;  // both classic
  GMODEL::RoleListener* sceneRole = nullptr;

  // Roles under the player's attention. Dead ones are neither selected nor locked.
  void setHoverRole(GCORE::GRole* role);  // a living one is selected too
  GCORE::GRole* getHoverRole() const { return hoverRole_; }
  void setSelectedRole(GCORE::GRole* role);
  GCORE::GRole* getSelectedRole() const { return selectedRole_; }
  void setLockRole(GCORE::GRole* role);  // other players and monsters only
  GCORE::GRole* getLockRole() const;
  void onRoleLeave(const GCORE::GRole* role);  // when it dies, and before it is deleted
  GCORE::GRole* findRole(int type, unsigned short id) const;

  // The map
  void setGameRunning(bool running);  // a map is entered
  bool isGameRunning() const { return gameRunning_; }
  void onEnterMap() { forgetSkill(); }
  void onLeaveMap() {}

  // What the game scene answers; false and null without one
  bool isShiftPressed() const;
  bool isCtrlPressed() const;
  bool isAltPressed() const;
  bool hostIsRunning() const;
  void setBlockMove(bool blocked);
  GLayer_GameTile* getTileLayer() const;
  GLayer_GameObj* getObjLayer() const;
  engine::Layer* getGridLayer() const;
  engine::Layer* getGameActiveLayer() const;

  // The skill that waits until the hero is free. The last one counts, and none for long.
  void keepSkill(uint32_t skill);
  void forgetSkill();  // the player has changed his mind; also one that he has just asked for
  uint32_t keptSkill();

  void showLoading();
  void hideLoading();
  void updateCarryDisplay(int container);  // shows all its goods but those in the hand

  float getRealGameSceneScale() const { return gameSceneScale; }
  void updateGameSceneScale();  // gives it to the layers of the map

  /// The connection's key, four random bytes. The keys of its frames are made from them.
  void setProtocolKey(unsigned char unused = 0);
  uint32_t packedKey = 0;
  void setLastConnectTime();
  int64_t getDeltaConnectTime() const;  // ms since the last reconnect began

  void setMousePosition(engine::Vec2 place);
  engine::Vec2 mousePosition;  // on the screen
  GCORE::GCell mouseCell;      // there
  void*& mouseCaptured = Screen::mouseCaptured;

  float loginScale = 1, roleSceneScale = 1;  // of the classic entry scenes
  float gameSceneScale = 1;                  // of the map
  std::string advertText;                    // shown on entering the game
  uint8_t safeAreaCross = 0;                 // 1: nobody blocks a cell of a safe area
  uint32_t pendingSkill = SKILL_NONE;        // the one that waits
  bool shopChanged = false;                  // the shop loads its table anew when it opens
  bool stallOffline = false;                 // leaving, with the stall staying behind
  bool rejected = false;                     // by the server: no more reconnecting
  bool autoFight = false;

 private:
  bool isKeyboardLive() const;

  GCORE::GRole* hoverRole_ = nullptr;
  GCORE::GRole* selectedRole_ = nullptr;
  GCORE::GRole* lockRole_ = nullptr;
  bool gameRunning_ = false;
  int64_t lastConnectTime_ = 0, skillKeptAt_ = 0;
};

}  // namespace GGAME
