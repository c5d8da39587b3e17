// The scene in which the game is played.
#pragma once

#include <optional>

#include "base/GSimpleTimer.h"
#include "base/QRNState.h"
#include "scene/GLayer_GameObj.h"
#include "scene/GLayer_GameTile.h"
#include "scene/GSceneTemplate.h"
#include "world/GGameMgr.h"
#include "world/input/GKeyBoardState.h"
#include "world/input/GMouseState.h"
#include "world/input/MobileState.h"

namespace GCORE {
class TrackCallback;
}

namespace GGAME {

/// Drives the world, frame by frame. There is one world: it belongs to the scene that was made last, and ends with it.
class GSceneGame : public GSceneTemplate {
 public:
  static constexpr const char* sceneName = "sense_game";

  static engine::RefPtr<GSceneGame> create() { return engine::create<GSceneGame>(); }
  ~GSceneGame() override;
  bool init() override;
  void updateScenes(float dt) override;

  /// With the spinner, until its ground can be seen. A notice that greets the player covers it, too.
  void coverWorld();
  /// Until the file is there, the world stands still.
  void enterMap(const std::string& file, const std::string& name, unsigned short x, unsigned short y,
                unsigned char direction);
  void leaveMap();                      // and the game
  void onHostMove(float dx, float dy);  // the player is that far from its cell
  void onHostMoveEnd(GCORE::GCell from, GCORE::GCell to);
  void trackTo(GCORE::GCell cell, GCORE::TrackCallback* listener);
  void goDeadLayer();
  void onLoginBusy();  // asks again in half a second

  void onKeyPressed(int key, engine::Event*) override;
  void onKeyReleased(int key, engine::Event*) override { keyboardState.onKeyReleased(key); }
  void freeMouseUp(engine::MouseEvent* event);  // a press on the map ends on a window
  void setBlockMove(bool blocked) { mouseState.blocked = blocked; }
  bool hostIsRunning() { return mouseState.getMouseDirection() == GASSIST::ActionRun; }

  GLayer_GameTile* tileLayer = nullptr;
  GLayer_GameObj* objLayer = nullptr;
  engine::Layer* gridLayer = nullptr;    // these two are never made in the touch interface
  engine::Layer* activeLayer = nullptr;  // lies over everything until the player is active
  GASSIST::GKeyBoardState keyboardState;
  GASSIST::GMouseState mouseState{&keyboardState};
  GASSIST::MobileState mobileState;
  GASSIST::QRNState castleState;
  float inputCoolDown = 0, moveCoolDown = 0;  // seconds without any input, and without walking

 private:
  struct Arrival {
    GCORE::GCell cell;
    GCORE::GDirection direction;
  };

  void addRoot();
  void listenToInput();
  void listenToReleases();
  void finishRelease();
  void giveUpWorld();

  void enterMapContinue(Arrival arrival);
  void emptyMap();
  bool retryLogin(float dt);
  bool isMapReady();
  void uncoverWorld(float dt);
  void updateWorld(float dt);

  void onMouseDown(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent* event);

  engine::Node* root_ = nullptr;  // of the windows; a family may have none
  GCORE::GMap* map_ = nullptr;
  std::optional<Arrival> pendingArrival_;  // the map waits for its file
  engine::Node* cover_ = nullptr;
  float coveredTime_ = 0;
  std::optional<engine::MouseEvent> release_;
  GASSIST::GSimpleTimer loginTimer_;
  bool reconnectOnTimer_ = false;
};

}  // namespace GGAME
