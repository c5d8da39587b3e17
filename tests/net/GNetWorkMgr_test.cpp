/*
 * Tests how the connection lives through silence, loss, floods and broken messages. Some tests use
 * the sample server and disturb it; others close the connection and hand their own frames to
 * onRecv, so that they decide what arrives together. Messages received are queued and handled by
 * update, which the tests call frame by frame to see how much one frame takes on. Where time
 * matters the clock is held and moved by hand.
 */
#include "net/GNetWorkMgr.h"

#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "net/Online.h"
#include "net/wire/GMsgMgr.h"
#include "net/wire/Scramble.h"
#include "scene/ClassicListener.h"
#include "scripting/GScript.h"

namespace Clock = engine::Clock;
using namespace GNET::ServerMsgId;
using sample::Message;
using sample::Port;

namespace {

struct ConnectionThread : Online {
  // The step at the end is needed because the game scene begins with the director's next step.
  // Until then hub.sceneGame is not set, even though the server has answered.
  bool enterGame() {
    if (!login()) return false;
    requests.requestEnterGame("沈青");
    if (!untilAnswered()) return false;
    engine::Director::step(0);
    return hub.sceneGame;
  }

  /// As if it had come over the connection, all at once.
  void receive(const std::vector<Message>& messages, const char* channel = "game") {
    std::string bytes;
    for (auto& message : messages) {
      std::string frame = message.frame();
      // Everything behind the two length bytes is scrambled, as onRecv expects it from a server.
      GNET::scramble(&frame[2], int(frame.size()) - 2);
      bytes += frame;
    }
    net.onRecv(channel, bytes.data(), int(bytes.size()));
  }
};

}  // namespace

TEST_F(ConnectionThread, KeepsAliveAndTakesSilenceForALostConnection) {
  ASSERT_TRUE(enterGame());
  // The server still receives, but its answers are held back, so the client hears nothing new.
  server.disturb(Port::game, {.delay = 60'000});
  Clock::hold(Clock::now());
  Clock::advance(1001);
  ASSERT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::Heartbeat) > 0; }));

  hub.rejected = true;
  EXPECT_TRUE(until([this] {  // what was on its way counts as a sign of life
    // A single step might not do: an answer already on its way ends the silence. Each round
    // therefore adds another 5001 ms until one passes without a message.
    Clock::advance(5001);
    return !net.isOnline();
  }));
  EXPECT_EQ(net.state(), GNET::ChannelGame) << "whoever was turned away doesn't come back";

  hub.rejected = false;
  net.openGame();
  ASSERT_TRUE(until([this] { return net.isOnline(); }));
  // Now a silence of just over five seconds makes one update begin to reconnect, since the player
  // is no longer rejected.
  Clock::advance(5001);
  net.update(0);
  EXPECT_EQ(net.state(), GNET::ChannelReconnect);
  EXPECT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::ReconnectLogin) == 1; }));
  EXPECT_TRUE(net.isLineLost()) << "connected, but still silent";
}

TEST_F(ConnectionThread, IsAliveAgainOnceASilentServerSpeaks) {
  ASSERT_TRUE(login());
  Clock::hold(Clock::now());
  Clock::advance(5001);
  ASSERT_TRUE(until([this] { return !net.isOnline(); }));
  // The client is logged in but not in the game, so the silence has started no reconnection. One
  // heartbeat on the old connection is enough to count as online again.
  server.send(Message(Heartbeat));
  EXPECT_TRUE(until([this] { return net.isOnline(); }));
}

TEST_F(ConnectionThread, WaitsForNoAnswerToWhatWasAskedBeforeItWasOpen) {
  ASSERT_TRUE(enterGame());
  net.openGameReconnect();
  // Asked while the new connection is still being opened, so no answer can come. If the client
  // went on waiting, it would drop the requests that follow.
  requests.requestMove({5, 6});
  ASSERT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::ReconnectLogin) == 1; }));
  EXPECT_FALSE(requests.isRequesting());
}

TEST_F(ConnectionThread, ComesBackByItselfInTheGameAlone) {
  ASSERT_TRUE(enterGame());
  struct : GGAME::ClassicListener {
    void onPing(int milliseconds) override { ping = milliseconds; }
    // Starts at -1, so that a value of 0 or more proves that a ping was reported.
    int ping = -1;
  } readout;
  GGAME::ClassicListener::setInstance(&readout);
  server.hangUp(Port::game);
  ASSERT_TRUE(until([this] { return net.isLineLost(); }));
  EXPECT_TRUE(requests.isRequesting()) << "the hero begins nothing that nobody hears of";
  ASSERT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::ReconnectLogin) == 1; }));
  ASSERT_TRUE(until([this] { return !net.isLineLost(); }));
  EXPECT_FALSE(requests.isRequesting());
  EXPECT_GE(readout.ping, 0);

  engine::Director::replaceScene(engine::Scene::create());  // the player has gone to choose another role
  engine::Director::step(0);
  ASSERT_FALSE(hub.sceneGame);
  server.hangUp(Port::game);
  ASSERT_TRUE(until([this] { return !net.isOnline(); }));
  // With the clock held, an attempt in this update would set the time since the last one to 0. The
  // extra millisecond makes sure that it isn't 0 already.
  Clock::hold(Clock::now() + 1);
  net.update(2);
  EXPECT_NE(hub.getDeltaConnectTime(), 0) << "no attempt begins";
}

TEST_F(ConnectionThread, WaitsLongerAfterEachFailureToReconnect) {
  ASSERT_TRUE(enterGame());
  Clock::hold(Clock::now());
  net.openGameReconnect();
  // The wait grows by a second with each failure and stays at ten, which is why 10 comes twice.
  for (const int seconds : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10}) {
    net.close();
    net.onFail("game");
    // Keeps the time since the last attempt above 0, so that 0 can mean that an attempt has just
    // begun.
    Clock::advance(1);
    net.update(0);
    // Stops a hundredth of a second short of the wait; the next update of 0.02 carries it past.
    net.update(float(seconds) - 0.01f);
    EXPECT_NE(hub.getDeltaConnectTime(), 0) << seconds;
    net.update(0.02f);
    EXPECT_EQ(hub.getDeltaConnectTime(), 0) << seconds;
  }
}

TEST_F(ConnectionThread, LetsAFrameGoByBetweenTheRolesAndWhatFollows) {
  ASSERT_TRUE(login());
  net.close();  // from here on the messages are ours
  // Both messages are there before the first update. The first ends that frame's work, so the shop
  // message has to wait for the second.
  receive({Message(VerifyResult).u8(0).u8(0).s8(""), Message(ShopChange)});
  net.update(0);
  EXPECT_FALSE(hub.shopChanged);
  net.update(0);
  EXPECT_TRUE(hub.shopChanged);
}

TEST_F(ConnectionThread, LeavesTheRestToTheNextFrameAfterAThousandMessages) {
  ASSERT_TRUE(login());
  net.close();
  // A thousand messages are what one update handles, so the shop message, as number 1001, is left
  // for the next.
  std::vector<Message> messages(1000, Message(Heartbeat));
  messages.push_back(Message(ShopChange));
  receive(messages);
  net.update(0);
  EXPECT_FALSE(hub.shopChanged);
  net.update(0);
  EXPECT_TRUE(hub.shopChanged);
}

TEST_F(ConnectionThread, LeavesTheRestToTheNextFrameAfterASlowMessage) {
  ASSERT_TRUE(login());
  net.close();
  Clock::hold(Clock::now());
  std::string logged;
  // Makes a message slow without real waiting: each line logged moves the held clock on by 150 ms.
  // The refused deletion below logs a line and so uses up the frame's time.
  engine::setLogSink([&logged](const std::string& line) {
    logged += line;
    Clock::advance(150);
  });
  receive({Message(RoleDelete).u8(12).s8("nobody"), Message(ShopChange)});
  net.update(0);
  EXPECT_FALSE(hub.shopChanged);
  EXPECT_NE(logged.find("net use more time"), std::string::npos);
  net.update(0);
  EXPECT_TRUE(hub.shopChanged);
  // The sink refers to a local string, so it must be gone before the test ends.
  engine::setLogSink(nullptr);
}

TEST_F(ConnectionThread, LetsAServerThatFloodsWaitAndLosesNothing) {
  ASSERT_TRUE(login());
  Clock::hold(Clock::now());
  // The blocks in use times their size, in whole megabytes rounded down.
  const auto megabytesWaiting = [] { return GNET::GMsgMgr::getInstance()->used() * GNET::GMsg::maxSize >> 20; };
  const Message large = Message(Heartbeat).s16(std::string(60'000, 'x'));
  // 300 times 60,000 bytes is about 17 megabytes, twice what may wait here.
  for (int i = 0; i < 300; ++i) server.send(large);
  server.send(Message(ShopChange));
  for (int i = 0; i < 20'000 && megabytesWaiting() < 7; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  // Nothing calls update meanwhile, so the queue isn't emptied. Once it is nearly full, this pause
  // gives the client the chance to take too much before the limit is checked.
  std::this_thread::sleep_for(std::chrono::milliseconds(300));
  EXPECT_LE(megabytesWaiting(), 8);
  // The shop message was sent last, so its arrival shows that the client took up reading again
  // behind the flood.
  EXPECT_TRUE(until([this] { return hub.shopChanged; }));
}

TEST_F(ConnectionThread, GoesOnWaitingWhenAnAnswerIsCutShort) {
  const struct {
    const char* channel;
    Message answer;
  } cases[] = {
      {"login", Message(LoginResult).u8(0).s16("token").u8(0)},
      {"login", Message(RegisterResult).u8(0).s8("lan").s8("")},
      {"login", Message(ChangePasswordResult).u8(16).s8("lan").s8("no")},
      {"login", Message(ChangePasswordMobileResult).u8(0).s8("lan")},
      {"game", Message(RoleCreate).u8(0).s8("林").u8(1).u8(1)},
      {"game", Message(RoleDelete).u8(0).s8("林")},
      {"game", Message(RoleRestore).u8(0).s8("林")},
      {"game", Message(RoleDeleteReal).u8(0).s8("林")},
      {"game", Message(MoveResp).u8(0).u16(1).u16(2)},
      {"game", Message(EnterGame).u8(0).s8("").s8("沈青").u16(1).s16("").u8(0)},
  };
  for (auto& [channel, answer] : cases) {
    if (channel == std::string("login")) {
      net.openLogin("demo", demoDigest, "a1");
    } else if (net.state() != GNET::ChannelGame) {
      ASSERT_TRUE(login());
    }
    net.close();  // from here on the messages are ours
    // A move stands in for whatever was asked: the flag is shared, and a complete answer of each
    // kind clears it.
    requests.requestMove({5, 6});
    const std::string whole = answer.frame().substr(3);
    // Sends the answer cut after 0, 1, 2 and more bytes, up to the whole. The check comes before
    // each sending, so it judges the cut before; the last round sends the whole answer, which
    // alone may end the waiting.
    for (size_t length = 0; length <= whole.size(); ++length) {
      EXPECT_TRUE(requests.isRequesting()) << length << " bytes of " << int(uint8_t(answer.frame()[2]));
      Message cut(uint8_t(answer.frame()[2]));
      for (const char byte : whole.substr(0, length)) cut.u8(byte);
      receive({cut}, channel);
      net.update(0);
    }
    EXPECT_FALSE(requests.isRequesting());
  }
}

TEST_F(ConnectionThread, EndsWithAMessageThatTheGameDoesntKnow) {
  ASSERT_TRUE(login());
  server.send(Message(2));
  EXPECT_TRUE(untilLogged("recv Unknown Game Message 2"));
  EXPECT_TRUE(until([this] { return net.state() == GNET::ChannelIdle && !net.isOnline(); }));
}

TEST_F(ConnectionThread, EndsWithAnAnswerThatTheLoginDoesntKnow) {
  auto& isPending = GMODEL::ModelManager::getInstance()->getLoginModel()->requestPending;
  isPending = true;
  net.openLogin("demo", demoDigest, "a1");
  net.close();
  // The login result behind the unknown message is complete and would succeed if it were read. The
  // unknown one has to end the login and the pending request first.
  receive({Message(19), Message(LoginResult).u8(0).s16("token").u8(0)}, "login");
  net.update(0);
  EXPECT_FALSE(isPending);
  EXPECT_EQ(log.count("Login Success"), 0) << "the rest is dropped";
}

TEST_F(ConnectionThread, LetsThePlayerTalkToNPCs) {
  ASSERT_TRUE(enterGame());
  auto* scripts = GScript::getInstance();
  scripts->open();
  // Stands in for the game's windows and keeps title, number and page in one string. The search is
  // anchored at the start, so heard returns 1 on a match and 0 otherwise.
  scripts->doString(R"(
      gui = {readsMarkup = function() return false end,
             createNPCWnd = function(self, parent, name, title, npc, page) said = title .. npc .. page end}
      function heard() return said and said:find("^Old Wu1{.*news") or 0 end)");
  scripts->callVoidFunc("npc_onClicked", 1, "hello");
  EXPECT_TRUE(until([&] { return scripts->callErrorFunc("heard", nullptr) == 1; }));
  scripts->close();
}

TEST_F(ConnectionThread, ServesAccountsOfMobileNumbersAndKeepsTheirCodesOutOfTheLog) {
  net.openVerifyCode("5550100");
  ASSERT_TRUE(untilLogged("sended vericode ****** to 5550100"));
  net.openRegisterMobile("5550100", "digest", "2468");
  ASSERT_TRUE(untilLogged("Register Success"));
  net.openChangePassMobile("5550100", "new digest", "2468");
  ASSERT_TRUE(untilLogged("ChangePass Success"));
  net.openLogin("5550100", "new digest", "a1");
  EXPECT_TRUE(untilLogged("verficode success"));
  // The code was sent twice, for registering and for the new password, and must not appear in the
  // log either time.
  EXPECT_EQ(log.count("2468"), 0);
}
