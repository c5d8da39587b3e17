/*
 * Checks the ways out of a running game: back to the list of heroes, turned away by the server, or
 * with a lost line that can't be restored. Leaving plays single messages to the client, while
 * ReconnectThread talks to a test server that can refuse, hang up or delay. Both replace the login
 * and role scenes by empty ones with a name, which nextScene() reads to tell where the player has
 * ended up. What a test may leave set, the rejected flag or the chosen scenes, is put back by the
 * destructors.
 */
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "net/Hearing.h"
#include "net/Online.h"
#include "support/game/SaidDialogs.h"
#include "world/GChoiceRoleMgr.h"

namespace {

GGAME::Family::SceneFactory sceneNamed(const char* name) {
  // The lambda keeps the pointer, not a copy of the letters, so the name has to outlive the
  // factory, as a literal does.
  return [name] {
    auto scene = engine::create<GGAME::GSceneTemplate>();
    scene->setName(name);
    return scene;
  };
}

GGAME::Family plainScenes() {
  return {.createLoginScene = sceneNamed("login"), .createRoleScene = sceneNamed("roles")};
}

std::string nextScene() {
  // A step of no time lets a scene that was asked for take over before its name is read.
  engine::Director::step(0);
  return engine::Director::runningScene()->name();
}

struct Leaving : Hearing {
  Leaving() : Hearing(plainScenes()) {}
  ~Leaving() override { hub.rejected = false; }
};

struct ReconnectThread : Online {
  ReconnectThread() { GGAME::Family::choose(plainScenes()); }
  ~ReconnectThread() override { GGAME::Family::choose({}); }
  bool enterGame() {
    if (!login()) return false;
    requests.requestEnterGame("沈青");
    return untilAnswered() && nextScene() == GGAME::GSceneGame::sceneName;
  }
};

}  // namespace

TEST_F(Leaving, LeadsToTheListOfHeroesWhenTheServerAgrees) {
  addMonster(1, {22, 20});
  const auto granted =
      extended(Notify::Retreat).u8(0).u8(1).s8("Ren").u16(3).u8(1).u8(1).s8("").s8("").s8("").s8("Ren");
  // A leading 0 grants the leaving and a 1 refuses it. Neither the refusal nor the cut consent may
  // end the game.
  hear(extended(Notify::Retreat).u8(1));
  hearCut(granted);
  EXPECT_EQ(nextScene(), GGAME::GSceneGame::sceneName);
  EXPECT_TRUE(hub.isGameRunning());

  hear(granted);
  EXPECT_EQ(nextScene(), "roles");
  EXPECT_FALSE(hub.findRole(MAP_OBJ_MONSTER, 1));
  EXPECT_EQ(GASSIST::GChoiceRoleMgr::getInstance()->getRolePos("Ren"), 0);

  // By now the game scene is gone, so entering a map has to end in the log.
  hear(Message(Server::EnterMap).s8("pass").s8("Cloud Pass").u16(1).u16(1).u8(0));
  EXPECT_EQ(log.count("game scene is not standard"), 1);
}

TEST_F(Leaving, WhoIsTurnedAwayIsToldWhy) {
  // Reason 0 has a text of its own; 7 gets the general one with its number behind it, "(7)".
  for (const auto& [reason, told] :
       {std::pair{0, GSET::text("err_login_kicked_tip")}, {7, GSET::text("err_other_kicked_tip") + "(7)"}}) {
    SaidDialogs dialogs;
    hear(Message(Server::Rejected).u8(reason));
    EXPECT_EQ(dialogs.said, told);
  }
  EXPECT_TRUE(hub.rejected);
}

TEST_F(Leaving, IsOverForWhoeverIsTurnedAwayMeanwhile) {
  SaidDialogs dialogs;
  auto* panel = GMODEL::models()->getPanelModel();
  panel->onOutGame();
  hear(Message(Server::Rejected).u8(0));
  panel->onOutGame();  // a question about it may still have been open
  // Five seconds are enough for the question about an unanswered leave, as the next test shows.
  // Here the reason for the rejection must stay the last thing said.
  for (int second = 0; second < 5; ++second) panel->update(1);
  EXPECT_EQ(dialogs.said, GSET::text("err_login_kicked_tip"));
}

TEST_F(Leaving, ThatNobodyAnswersEndsTheGameUnlessTheLineTurnsOutToBeLost) {
  SaidDialogs dialogs;
  auto* panel = GMODEL::models()->getPanelModel();
  // The round that ends the Director has to come last, for hasEnded() must still be false in the
  // other.
  for (const bool isLost : {true, false}) {
    panel->onOutGame();
    for (int second = 0; second < 5; ++second) panel->update(1);
    if (isLost) panel->onLineLost(true);
    if (dialogs.yes) dialogs.yes();
    EXPECT_EQ(engine::Director::hasEnded(), !isLost);
  }
}

TEST_F(ReconnectThread, ThatIsRefusedEndsWithADialogAndTheLogin) {
  SaidDialogs dialogs;
  ASSERT_TRUE(enterGame());
  // The refusal must be ready before the line breaks, since the client reconnects by itself.
  server.refuseNext(GNET::ClientMsgId::ReconnectLogin, 1);
  server.hangUp(sample::Port::game);
  ASSERT_TRUE(until([&] { return bool(dialogs.yes); }));
  for (int second = 0; second < 20; ++second) net.update(1);
  EXPECT_EQ(net.state(), GNET::ChannelIdle) << "it doesn't try again";

  dialogs.yes();
  EXPECT_EQ(nextScene(), "login");
  EXPECT_FALSE(hub.rejected) << "the next game may reconnect";
}

TEST_F(ReconnectThread, ThatIsRefusedWhileThePlayerIsAskedAboutLeavingLeadsToTheLogin) {
  SaidDialogs dialogs;
  ASSERT_TRUE(enterGame());
  server.refuseNext(GNET::ClientMsgId::ReconnectLogin, 1);
  server.hangUp(sample::Port::game);
  ASSERT_TRUE(until([&] { return bool(dialogs.yes); }));
  // Nobody presses yes here: leaving has to reach the login on its own and keep no request
  // pending.
  GMODEL::models()->getPanelModel()->onOutGame();
  EXPECT_EQ(nextScene(), "login");
  EXPECT_FALSE(requests.isRequesting());
}

TEST_F(ReconnectThread, IsntAwaitedByWhoeverLeavesMeanwhile) {
  ASSERT_TRUE(enterGame());
  // The delay keeps the reconnect unanswered, so the player leaves while the line is still lost.
  server.disturb(sample::Port::game, {.delay = 60'000});
  server.hangUp(sample::Port::game);
  ASSERT_TRUE(until([this] { return net.isLineLost(); }));
  GMODEL::models()->getPanelModel()->onOutGame();
  EXPECT_EQ(nextScene(), "login");
  hub.rejected = true;
  EXPECT_TRUE(login());
  EXPECT_FALSE(hub.rejected) << "that was another connection";
}
