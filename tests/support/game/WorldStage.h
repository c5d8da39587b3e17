// A running game scene without a window or a server, on the held clock, with the sample tables read.
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/director.h"
#include "net/wire/GMsg.h"
#include "scene/Family.h"
#include "scene/GSceneGame.h"
#include "support/LogLines.h"
#include "support/Picture.h"
#include "support/game/MadeUpFiles.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/actors/players/GPlayerRemote.h"

/// It begins with the hero, an active warrior of level 20 with the id 1, on `start` of an empty map, facing down.
struct WorldStage : testing::Test {
  using GCell = GCORE::GCell;
  enum Controls { Touch, Mouse };
  static constexpr GCell start{20, 20};
  static constexpr float frameTime = 1 / 60.f;

  explicit WorldStage(Controls controls = Touch) : WorldStage(GGAME::Family{.mobile = controls == Touch}) {}
  explicit WorldStage(GGAME::Family family);  // to bring a root
  ~WorldStage() override;

  GGAME::GSceneGame& scene() const { return *hub.sceneGame; }
  /// Its files are "Map/map1" for the first map, which the stage itself enters, and so on. Input counts at once.
  void enterMap(const MadeUpMap& map, GCell cell = start);

  // Time
  void frame();
  void pass(float seconds);
  [[nodiscard]] bool until(const std::function<bool()>& reached, float atMost = 10);

  // Others
  GCORE::GMonster* addMonster(unsigned short id, GCell cell, unsigned short configId = 221, unsigned hp = 100);
  GCORE::GPlayerRemote* addPlayer(unsigned short id, GCell cell, const std::string& name = "");  // "Player 7"

  // Input, each with the frame that handles it
  static engine::Vec2 pointOf(GCell cell);  // its middle, on the screen
  void tap(GCell cell);
  void hover(GCell cell);
  void press(GCell cell, int button = 0);  // the mouse moves there first
  void release(int button = 0);
  void keyDown(int key);
  void keyUp(int key);

  // The server. Fields are given as to GMsg: unsigned numbers as wide as on the wire, and texts.
  template <class... Fields>
  void receive(GNET::ServerMsgId::Id id, const Fields&... fields) {
    receive(*std::make_unique<GNET::GMsg>(id, fields...));
  }
  void receive(GNET::GMsg& message);  // as it was written; handled at once
  bool serverAgrees = false;          // to each move, blow and spell, before the next frame

  /// The ids of what the client has sent; of extended requests their own ones.
  std::vector<int> sent() const;
  /// The last of that id, to be read from its first field. If there is none the test fails, and reads zeros.
  std::unique_ptr<GNET::GMsg> lastSent(int id) const;
  void forgetSent() { sent_.clear(), answered_ = 0; }

  /// The visible sprites of the object layer whose frame's name holds this text, back to front; see MadeUpFiles.
  std::vector<engine::Sprite*> sprites(const std::string& part = "") const;
  std::vector<std::string> shown(const std::string& part = "") const;  // the names of their frames

  const LogLines log;
  MadeUpFiles files;
  GGAME::GGameMgr& hub = *GGAME::GGameMgr::getInstance();
  GCORE::GPlayerHost& hero = *GCORE::GPlayerHost::getInstance();

 private:
  struct Request {
    int id;
    std::string frame;
  };
  static std::unique_ptr<GNET::GMsg> open(const Request& request);
  void answer(const Request& request);

  std::vector<Request> sent_;
  size_t answered_ = 0;
  engine::Vec2 mouse_;
};

struct MouseWorldStage : WorldStage {
  MouseWorldStage() : WorldStage(Mouse) {}
};
