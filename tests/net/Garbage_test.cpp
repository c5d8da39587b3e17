// Whatever a server sends, the client lives on. GARBAGE_SECONDS=600 looks for longer than the usual second.
#include <cstdlib>
#include <random>

#include "net/Dispatch.h"
#include "net/Online.h"
#include "net/wire/GMsgMgr.h"
#include "net/wire/Scramble.h"

namespace {

struct Garbage : Online {
  int below(int limit) { return int(random() % unsigned(limit)); }

  /// Adds a frame with this beginning. Many hold small bytes only: counts and lengths that may be right.
  void add(std::string message) {
    const int limit = 2 << below(8);
    for (int rest = below(80); rest > 0; --rest) message += char(below(limit));
    GNET::scramble(message.data(), int(message.size()));
    const size_t length = below(3000) ? message.size() + 2 : random();  // now and then nothing fits any more
    stream += {char(length), char(length >> 8)};
    stream += message;
  }

  /// Something for every handler.
  void addGame() {
    for (int id = 0; id < 256; ++id)
      if (GNET::gameHandlers[size_t(id)] || !below(100)) add({char(id)});
    for (int id = 10'000; id < 10'200; ++id) add({char(GNET::ServerMsgId::Extended), char(id), char(id >> 8)});
  }

  void hear(const char* channel) {
    net.close();  // the state stays: from here on all that arrives is ours
    const auto state = net.state();
    for (size_t from = 0, length; from < stream.size() && net.state() == state; from += length) {
      length = std::min(stream.size() - from, size_t(below(3) ? below(2000) : below(4)));
      if (!net.onRecv(channel, &stream[from], int(length))) break;
      net.update(1 / 60.f);
    }
    stream.clear();
    net.close();
    engine::Director::step(0);
  }

  std::mt19937 random;  // always the same numbers
  std::string stream;
};

}  // namespace

TEST_F(Garbage, BehindTheHandshakeDoesNoHarm) {
  const char* wanted = getenv("GARBAGE_SECONDS");
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(wanted ? atoi(wanted) : 1);
  engine::setLogSink([](const std::string&) {});
  do {
    net.openLogin("demo", demoDigest, "a1");
    ASSERT_TRUE(until([this] { return net.isOnline(); }));
    for (int i = 0; i < 20; ++i) add({char(below(30))});
    hear("login");

    net.openLogin("demo", demoDigest, "a1");
    ASSERT_TRUE(until([this] { return net.state() == GNET::ChannelGame && net.isOnline(); }));
    for (int i = 0; i < 10; ++i) addGame();
    hear("game");
  } while (std::chrono::steady_clock::now() < end);
  EXPECT_EQ(GNET::GMsgMgr::getInstance()->used(), 0) << "messages were lost";
}
