#include "net/wire/GSimpleNet.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/base/clock.h"
#include "net/wire/GDelaySocketEvent.h"
#include "sample/Caller.h"
#include "support/LogLines.h"

namespace Clock = engine::Clock;
using GNET::GMsg;

namespace {

/// A channel, and the port that it calls.
struct ChannelThread : testing::Test {
  ChannelThread() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t length = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), length);
    listen(listener, 0);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
    port = ntohs(address.sin_port);
  }
  ~ChannelThread() override {
    channel.close();
    ::close(listener);
    Clock::release();
  }

  void open() {
    const auto count = [](std::atomic<int>& events) { return [&events](const char*) { ++events; }; };
    channel.open(("127.0.0.1:" + std::to_string(port)).c_str(), "game", {}, count(connected), count(failed),
                 count(closed));
  }
  /// Opens the channel and gives the server's end of it.
  int call() {
    const int before = connected;
    open();
    const int client = accept(listener, nullptr, nullptr);
    while (connected == before) std::this_thread::yield();
    return client;
  }

  const int listener = socket(AF_INET, SOCK_STREAM, 0);
  int port = 0;
  std::atomic<int> connected{0}, failed{0}, closed{0};
  GNET::GSimpleNet channel;
  LogLines log;
};

}  // namespace

TEST_F(ChannelThread, IsClosedAtOnceThoughNobodyAnswers) {
  const Caller first(port);  // the only one there is room for: all others wait for the server
  ASSERT_TRUE(first.connected());
  open();
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  EXPECT_EQ(connected + failed + closed, 0) << "it still connects";
  const auto start = std::chrono::steady_clock::now();
  channel.close();
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
}

TEST_F(ChannelThread, GivesUpAServerThatDoesntAnswerInTime) {
  const Caller first(port);
  ASSERT_TRUE(first.connected());
  Clock::hold(Clock::now());
  open();
  for (int tries = 0; !failed && tries < 100; ++tries) {
    Clock::advance(1000);
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
  }
  EXPECT_EQ(failed, 1) << "the next attempt may take another way";
}

TEST_F(ChannelThread, CanBeOpenedAgainAfterALostMessage) {
  ::close(call());
  GMsg msg(1);
  while (channel.send(msg)) std::this_thread::yield();
  EXPECT_EQ(channel.send(msg), 0);
  while (!closed) std::this_thread::yield();
  const int client = call();
  EXPECT_EQ(connected, 2);
  EXPECT_EQ(channel.send(msg), 3);
  ::close(client);
}

TEST_F(ChannelThread, LeavesOutMessagesThatAreTooLong) {
  const int client = call();
  GMsg tooLong(9, GMsg::LongText{std::string(65'530, 'a')}, uint8_t(1)), next(1);
  EXPECT_EQ(channel.sendWithoutEnCrypt(tooLong), 0);
  EXPECT_EQ(log.count("message 9 is too long"), 1);
  EXPECT_EQ(channel.sendWithoutEnCrypt(next), 3);
  char bytes[10];
  EXPECT_EQ(recv(client, bytes, sizeof bytes, 0), 3);
  ::close(client);
}

TEST_F(ChannelThread, CanLeaveTheServerItsConnectionForAWhile) {
  const int client = call();
  Clock::hold(Clock::now());
  channel.closeSinglechannel();
  auto* closer = GASSIST::GDelaySocketEvent::getInstance();
  char byte;
  Clock::advance(4999);
  closer->update();
  EXPECT_EQ(recv(client, &byte, 1, MSG_DONTWAIT), -1) << "still open";
  Clock::advance(1);
  closer->update();
  EXPECT_EQ(recv(client, &byte, 1, 0), 0);
  ::close(client);
}
