#include "res/GFileLoader.h"

#include "res/Served.h"

namespace {
struct Downloads : Served {};
}  // namespace

TEST_F(Downloads, ThreadsEndWhileAServerStalls) {
  start();
  offer("config/x.json.img", std::string(100'000, 'x'));
  server->disturb(sample::Port::http, {.split = 1});  // takes minutes
  GRES::GResUnit table("x");
  table.initResource(GRES::GResType::Table, "config", "x.json");
  GRES::GFileLoader loader;
  loader.open(1);
  loader.push(&table);
  ASSERT_TRUE(
      reach([&] { return server->received(sample::Port::http).back().starts_with("GET /res/platform/pc/config/x"); }));
  const auto start = std::chrono::steady_clock::now();
  loader.close();
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
  EXPECT_EQ(table.error, GRES::GResError::NoData);
}
