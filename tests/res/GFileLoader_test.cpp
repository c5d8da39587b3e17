#include "res/GFileLoader.h"

#include <dlfcn.h>
#include <netdb.h>

#include "data/ServerConfigMgr.h"
#include "res/Served.h"

namespace {

struct Downloads : Served {
  /// Closes the loader once it is at work on a table. It doesn't wait for the others.
  void expectQuickEnd(const std::function<bool()>& isAtWork) {
    GRES::GResUnit table("x");
    table.initResource(GRES::GResType::Table, "config", "x.json");
    GRES::GFileLoader loader;
    loader.open(1);
    loader.push(&table);
    ASSERT_TRUE(reach(isAtWork));
    const auto start = std::chrono::steady_clock::now();
    loader.close();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
    EXPECT_EQ(table.error, GRES::GResError::NoData);
  }
};

std::atomic<bool> asksForName{false};

}  // namespace

/// Stands before the system's, also for libraries: the name server of one domain never answers.
extern "C" int getaddrinfo(const char* node, const char* service, const addrinfo* hints, addrinfo** found) {
  if (node && std::string(node) == "silent.example") {
    asksForName = true;
    std::this_thread::sleep_for(std::chrono::seconds(10));
    return EAI_AGAIN;
  }
  static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  return real(node, service, hints, found);
}

TEST_F(Downloads, ThreadsEndWhileAServerStalls) {
  start();
  offer("config/x.json.img", std::string(100'000, 'x'));
  server->disturb(sample::Port::http, {.split = 1});  // takes minutes
  expectQuickEnd(
      [&] { return server->received(sample::Port::http).back().starts_with("GET /res/platform/pc/config/x"); });
}

TEST_F(Downloads, ThreadsEndWhileANameServerIsSilent) {
  const std::string list = R"({"resource":[{"url":"http://silent.example/"}]})";
  GSET::ServerConfigMgr::getInstance()->Read(list.data(), int(list.size()));
  expectQuickEnd([] { return asksForName.load(); });
}
