#include "net/GNetWorkMgr.h"

#include "net/Online.h"
#include "net/Scramble.h"
#include "sample/Caller.h"

namespace Clock = engine::Clock;
using GNET::GMsg;
using namespace GNET::ServerMsgId;
using sample::Port;

namespace {

struct ConnectionThread : Online {
  bool enterGame() {
    if (!login()) return false;
    requests.requestEnterGame("沈青");
    if (!untilAnswered()) return false;
    engine::Director::step(0);
    return hub.sceneGame;
  }

  /// As if they had come from the gateway, all at once.
  void receive(const std::vector<GMsg*>& messages) {
    std::string bytes;
    for (auto* msg : messages) {
      msg->writeFinish();
      GNET::scramble(msg->data() + 2, msg->size() - 2);
      bytes.append(msg->data(), msg->size());
    }
    net.onRecv("game", bytes.data(), int(bytes.size()));
  }
};

}  // namespace

TEST_F(ConnectionThread, KeepsAliveAndTakesSilenceForALostConnection) {
  ASSERT_TRUE(enterGame());
  server.disturb(Port::game, {.delay = 60'000});
  Clock::hold(Clock::now());
  Clock::advance(1001);
  ASSERT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::Heartbeat) > 0; }));

  hub.rejected = true;
  Clock::advance(5001);
  net.update(0);
  EXPECT_FALSE(net.isOnline());
  EXPECT_EQ(net.state(), GNET::ChannelGame) << "whoever was turned away doesn't come back";

  hub.rejected = false;
  net.openGame();
  ASSERT_TRUE(until([this] { return net.isOnline(); }));
  Clock::advance(5001);
  net.update(0);
  EXPECT_EQ(net.state(), GNET::ChannelReconnect);
  EXPECT_TRUE(until([this] { return server.count(Port::game, GNET::ClientMsgId::ReconnectLogin) == 1; }));
}

TEST_F(ConnectionThread, WaitsLongerAfterEachFailureToReconnect) {
  ASSERT_TRUE(login());
  Clock::hold(Clock::now());
  net.openGameReconnect();
  for (const int seconds : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10}) {
    net.close();
    net.onFail("game");
    Clock::advance(1);
    net.update(0);
    net.update(float(seconds) - 0.01f);
    EXPECT_NE(hub.getDeltaConnectTime(), 0) << seconds;
    net.update(0.02f);
    EXPECT_EQ(hub.getDeltaConnectTime(), 0) << seconds;
  }
}

TEST_F(ConnectionThread, LetsAFrameGoByBetweenTheRolesAndWhatFollows) {
  ASSERT_TRUE(login());
  net.close();  // from here on the messages are ours
  GMsg noRoles(VerifyResult, uint8_t(0), uint8_t(0), ""), shop(ShopChange);
  receive({&noRoles, &shop});
  net.update(0);
  EXPECT_FALSE(hub.shopChanged);
  net.update(0);
  EXPECT_TRUE(hub.shopChanged);
}

TEST_F(ConnectionThread, EndsWithAMessageThatTheGameDoesntKnow) {
  ASSERT_TRUE(login());
  server.send(sample::Message(2));
  EXPECT_TRUE(untilLogged("recv Unknown Game Message 2"));
  EXPECT_TRUE(until([this] { return net.state() == GNET::ChannelIdle && !net.isOnline(); }));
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
  EXPECT_EQ(log.count("2468"), 0);
}

TEST(ChannelThread, IsClosedAtOnceThoughNobodyAnswers) {
  const int listener = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t length = sizeof address;
  bind(listener, reinterpret_cast<sockaddr*>(&address), length);
  listen(listener, 0);
  getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
  const int port = ntohs(address.sin_port);
  const Caller first(port);  // the only one there is room for: all others wait for the server
  ASSERT_TRUE(first.connected());

  std::atomic<int> events{0};
  const auto note = [&events](const char*) { ++events; };
  GNET::GSimpleNet channel;
  channel.open(("127.0.0.1:" + std::to_string(port)).c_str(), "game", {}, note, note, note);
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  EXPECT_EQ(events, 0) << "it still connects";
  const auto start = std::chrono::steady_clock::now();
  channel.close();
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
  close(listener);
}
