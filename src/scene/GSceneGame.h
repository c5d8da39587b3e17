// The scene in which the game is played.
#pragma once

#include "scene/GLayer_GameObj.h"
#include "scene/GLayer_GameTile.h"
#include "scene/GSceneTemplate.h"
#include "world/GGameMgr.h"
#include "world/input/GKeyBoardState.h"

namespace GGAME {

class GSceneGame : public GSceneTemplate {
 public:
  static constexpr const char* sceneName = "sense_game";

  static engine::RefPtr<GSceneGame> create() { return engine::create<GSceneGame>(); }
  ~GSceneGame() override;
  bool init() override;
  void updateScenes(float dt) override;

  void onLoginBusy() { PENDING(); }                               // asks again in half a second
  void freeMouseUp(engine::MouseEvent* /*event*/) { PENDING(); }  // a press on the map ends on a window
  void setBlockMove(bool /*blocked*/) { PENDING(); }
  bool hostIsRunning() const {
    PENDING();
    return false;
  }

  GLayer_GameTile* tileLayer = nullptr;
  GLayer_GameObj* objLayer = nullptr;
  engine::Layer* gridLayer = nullptr;    // these two are never made in the touch interface
  engine::Layer* activeLayer = nullptr;  // lies over everything until the player is active
  GASSIST::GKeyBoardState keyboardState;

 private:
  void addRoot();

  engine::Node* root_ = nullptr;  // of the windows; a family may have none
};

}  // namespace GGAME
