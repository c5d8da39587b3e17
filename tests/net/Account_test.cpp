/*
 * Takes one account the whole way through registering, changing the password, logging in, handling
 * roles, entering the game and coming back after a lost connection. Each step waits for its answer
 * or log line before the next begins, because the steps build on each other.
 */
#include "net/Online.h"
#include "world/actors/hero/GPlayerHost.h"

using sample::Port;

namespace {

/// The servers' bytes arrive so many at a time; 0: as they come.
struct AccountThread : Online, testing::WithParamInterface<int> {
  AccountThread() {
    for (Port port : {Port::login, Port::game}) server.disturb(port, {.split = GetParam()});
  }
};

}  // namespace

// With 1 the bytes arrive singly, so messages have to be put together from pieces; with 0 they
// come as they are.
INSTANTIATE_TEST_SUITE_P(InPiecesOf, AccountThread, testing::Values(0, 1), testing::PrintToStringParamName());

TEST_P(AccountThread, GoesFromRegisteringIntoTheGameAndBackAfterALostConnection) {
  net.openRegister("newcomer", "digest", "a1");
  ASSERT_TRUE(untilLogged("Register Success"));
  net.openChangePassword("newcomer", "digest", "new digest");
  ASSERT_TRUE(untilLogged("ChangePass Success"));
  // The old digest must be refused now, which shows that the change took effect.
  net.openLogin("newcomer", "digest", "a1");
  ASSERT_TRUE(untilLogged("Login Error ret = 16"));
  net.openLogin("newcomer", "new digest", "a1");
  ASSERT_TRUE(untilLogged("verficode success"));
  EXPECT_EQ(roles.roles.size(), 1u) << "a first hero waits";

  requests.requestCreateRole("林", 2, 1);
  ASSERT_TRUE(untilAnswered());
  ASSERT_EQ(roles.getRolePos("林"), 1);
  EXPECT_EQ(roles.getRole(1)->occupation, 2);
  requests.requestDeleteRole("林");
  ASSERT_TRUE(untilAnswered());
  ASSERT_EQ(roles.deletedRoles.size(), 1u);
  requests.requestRestoreRole("林");
  ASSERT_TRUE(untilAnswered());
  ASSERT_EQ(roles.getRolePos("林"), 1);

  requests.requestEnterGame("林");
  ASSERT_TRUE(untilAnswered());
  EXPECT_EQ(GCORE::GPlayerHost::getInstance()->getName(), "林");
  // The scene changes with the director's next step, not with the answer itself.
  engine::Director::step(0);
  ASSERT_TRUE(hub.sceneGame);

  server.hangUp(Port::game);
  // The test asks for no reconnection; the client starts it. The move afterwards shows that
  // requests are answered again on the new connection.
  ASSERT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::ReconnectLogin) == 1; }));
  requests.requestMove({5, 6});
  EXPECT_TRUE(untilAnswered());
  EXPECT_EQ(net.state(), GNET::ChannelReconnect);
}
