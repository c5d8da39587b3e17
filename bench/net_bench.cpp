// The way of messages from the connection to their handlers.
#include <atomic>
#include <cstdlib>
#include <new>
#include <random>
#include <string>

#include "Goal.h"
#include "engine/base/log.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GMsgMgr.h"
#include "net/wire/Scramble.h"
#include "sample/server/Server.h"
#include "world/GGameMgr.h"

namespace {
thread_local int allocations = 0;  // the sample server has a thread of its own
}

[[gnu::noinline]] void* operator new(size_t size) {
  ++allocations;
  if (void* made = malloc(size)) return made;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { free(memory); }

namespace {

using GNET::GMsg;

constexpr int frames = 1'000'000;

/// At the gateway, with the roles of the account.
struct Connection {
  Connection() {
    engine::setLogSink([](const std::string&) {});
    net.addLoginServer("127.0.0.1:" + std::to_string(server.port(sample::Port::login)));
    net.openLogin("demo", "fe01ce2a7fbac8fafaed7c982a04e229", "a1");
    while (!server.count(sample::Port::game, GNET::ClientMsgId::GameLogin)) net.update(0);
  }
  ~Connection() { net.close(); }

  sample::Server server;
  GNET::GNetWorkMgr& net = *GNET::GNetWorkMgr::getInstance();
};

/// Four kinds of small frames in any order, as a busy map brings them. The world does nothing about them: it knows
/// neither the monsters nor the number of the extended message.
std::string makeStream() {
  GMsg kinds[] = {GMsg(GNET::ServerMsgId::Heartbeat), GMsg(GNET::ServerMsgId::MonsterAppear, uint16_t(4)),
                  GMsg(GNET::ServerMsgId::Extended, uint16_t(0)), GMsg(GNET::ServerMsgId::MonsterFade, uint16_t(5))};
  for (auto& msg : kinds) msg.writeFinish();
  std::string stream;
  std::minstd_rand random;
  for (int i = 0; i < frames; ++i) {
    auto& msg = kinds[random() % std::size(kinds)];
    stream.append(msg.data(), msg.size());
  }
  return stream;
}

std::string scrambled(std::string stream) {
  for (size_t at = 0; at < stream.size();) {
    uint16_t length;
    memcpy(&length, &stream[at], sizeof length);
    GNET::scramble(&stream[at + 2], length - 2);
    at += length;
  }
  return stream;
}

struct Record {
  uint16_t length, monster, kind;
  uint8_t id;
};

const char* copy(const char* from, auto& field) {
  memcpy(&field, from, sizeof field);
  return from + sizeof field;
}

/// What is measured against: the plain frames, copied field by field.
void copyFrames(const std::string& stream, std::vector<Record>& records) {
  const char* from = stream.data();
  for (Record& record : records) {
    from = copy(from, record.length);
    from = copy(from, record.id);
    switch (record.id) {
      case GNET::ServerMsgId::Extended:
        from = copy(from, record.kind);
        break;
      case GNET::ServerMsgId::MonsterAppear:
      case GNET::ServerMsgId::MonsterFade:
        from = copy(from, record.monster);
        break;
    }
  }
}

void MillionFrames(benchmark::State& state) {
  Connection connection;
  connection.net.close();  // from here on the messages are ours
  const std::string plain = makeStream(), stream = scrambled(plain);
  const auto hear = [&] {
    constexpr size_t chunk = 8192;
    for (size_t from = 0; from < stream.size(); from += chunk) {
      connection.net.onRecv("game", &stream[from], int(std::min(chunk, stream.size() - from)));
      while (GNET::GMsgMgr::getInstance()->used() > 1) connection.net.update(0);
    }
  };
  hear();  // fills the pools

  std::vector<Record> records(frames);
  double hearing = 0, copying = 0;
  int allocated = 0;
  for (auto _ : state) {
    copying += secondsOf([&] { copyFrames(plain, records), benchmark::DoNotOptimize(records.data()); });
    const int before = allocations;
    const double seconds = secondsOf(hear);
    allocated += allocations - before;
    hearing += seconds;
    state.SetIterationTime(seconds);
  }
  const auto rounds = double(state.iterations());
  judge(state, 3 * copying / rounds, hearing / rounds);
  if (allocated) state.SkipWithError("messages cost memory");
}
BENCHMARK(MillionFrames)->UseManualTime()->Unit(benchmark::kMillisecond);

/// From the server's side of the connection to the handler.
void OneMessage(benchmark::State& state) {
  Connection connection;
  bool& arrived = GGAME::GGameMgr::getInstance()->shopChanged;
  measure(state, 1 / 60., [&] {
    arrived = false;
    connection.server.send(sample::Message(GNET::ServerMsgId::ShopChange));
    while (!arrived) connection.net.update(0);
  });
}
BENCHMARK(OneMessage)->Unit(benchmark::kMillisecond);

}  // namespace
