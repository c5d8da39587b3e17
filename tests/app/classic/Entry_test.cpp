/*
 * Walks through the refusals a player can meet on the way into the world: a wrong password, a lost
 * connection and a server that says no.
 */
#include "data/StringConfigMgr.h"
#include "engine/io/platform.h"
#include "net/GNetWorkMgr.h"
#include "support/Player.h"
#include "world/GGameMgr.h"

TEST(ClassicEntry, TellsOfRefusalsAndAsksABusyServerAgain) {
  constexpr int enterGame = int(GNET::ClientMsgId::EnterGame), busy = 93;
  engine::Platform::setProtectionKey(engine::Data(32, 7));  // without one no password is kept
  Player player({.family = "classic"});
  player.waitsFor("Log in");
  EXPECT_EQ(Screen::classicScale, 1);
  // The first Enter moves on from the account to the password, the second sends both.
  for (const char* text : {"demo", "wrong"}) {
    player.types(text);
    player.hits(engine::key::Enter);
  }
  player.reads(GSET::text("err_login_tip"), named("confirm"));
  player.logsIn();
  player.photographs("heroes");

  player.taps("Exit");
  player.taps("Log in");  // account and password are remembered
  player.waitsFor("Start");
  GNET::GNetWorkMgr::getInstance()->close();
  player.reads("The connection was lost", named("confirm"));
  player.logsIn();

  player.server().refuseNext(enterGame, 7);
  player.hits(engine::key::Enter);
  player.reads("(7)", named("confirm"));
  // Unlike 7, this refusal needs no tap: the client has to ask again by itself for the hero to get
  // in.
  player.server().refuseNext(enterGame, busy);
  player.entersWorld("兰");
}
