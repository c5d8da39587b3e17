// The scene in which the game is played.
#pragma once

#include "scene/GLayer_GameObj.h"
#include "scene/GLayer_GameTile.h"
#include "scene/GSceneTemplate.h"
#include "world/GGameMgr.h"
#include "world/input/GKeyBoardState.h"
#include "world/input/MobileState.h"

namespace GCORE {
class TrackCallback;
}

namespace GGAME {

class GSceneGame : public GSceneTemplate {
 public:
  static constexpr const char* sceneName = "sense_game";

  static engine::RefPtr<GSceneGame> create() { return engine::create<GSceneGame>(); }
  ~GSceneGame() override;
  bool init() override;
  void updateScenes(float dt) override;

  void enterMap(const std::string& file, const std::string& name, unsigned short x, unsigned short y,
                unsigned char direction);
  void leaveMap();
  void onHostMove(float dx, float dy);  // the player is that far from its cell
  void onHostMoveEnd(GCORE::GCell from, GCORE::GCell to);
  void trackTo(GCORE::GCell cell, GCORE::TrackCallback* listener);
  void goDeadLayer();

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
  GASSIST::MobileState mobileState;
  float inputCoolDown = 0, moveCoolDown = 0;  // seconds without any input, and without walking

 private:
  void addRoot();

  engine::Node* root_ = nullptr;  // of the windows; a family may have none
};

}  // namespace GGAME
