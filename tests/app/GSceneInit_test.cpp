/*
 * Tests the first scene in two ways. On a bare stage its callbacks are called by hand, to see
 * which texts it shows. Then it runs against a sample server that is down, sends a wrong file and
 * finally the right one, and must go on only when the table of texts has really arrived.
 */
#include "app/GSceneInit.h"

#include "app/Families.h"
#include "data/StringConfigMgr.h"
#include "res/Served.h"
#include "sample/pack/Pack.h"
#include "support/LogLines.h"
#include "support/Screen.h"
#include "support/Stage.h"
#include "support/TempFolder.h"

using GGAME::GSceneInit;

TEST_F(Stage, TheFirstSceneTellsWhatItWaitsFor) {
  const LogLines log;
  auto scene = GSceneInit::create();
  engine::Director::runScene(scene);
  engine::Director::step(0);
  // Progress is reported before the route and the index are there, so no percentage may appear
  // yet.
  scene->checkLoading(1, 4, 0, 0);
  EXPECT_FALSE(screen::shows("%")) << "the list of servers isn't there yet";
  scene->routeCheckCbk();
  scene->indexCheckCbk(true, false);
  // Open downloads decide the text first, then open decodings; with neither left, the scene says
  // that it is loading.
  const struct {
    int downloads, decodings;
    const char* tip;
  } cases[] = {{4, 4, "on_init_downloading"}, {0, 4, "on_init"}, {0, 0, "on_loading"}};
  for (auto& [downloads, decodings, tip] : cases) {
    scene->checkLoading(0, downloads, 0, decodings);
    EXPECT_TRUE(screen::shows(GSET::StringConfigMgr::getInstance()->getPreString(tip))) << tip;
  }
}

TEST_F(Stage, TheFirstSceneStartsWithoutItsPictures) {
  const LogLines log;
  const TempFolder empty;
  // The package folder is empty, so the scene must cope without pictures from it.
  setenv("ENGINE_PACKAGE_DIR", empty.path().c_str(), 1);
  auto scene = GSceneInit::create();
  ASSERT_TRUE(scene);
  engine::Director::runScene(scene);
  scene->routeCheckCbk();
  scene->indexCheckCbk(true, false);
  scene->checkLoading(0, 0, 0, 0);
  engine::Director::step(0);
  engine::Director::step(0);
  EXPECT_TRUE(screen::shows("0.9%"));
}

namespace {

/// The first scene against a server that has the table of texts and calls all others missing.
struct Start : Served {
  Start() {
    EXPECT_EQ(GGAME::chooseFamily("touch"), "");
    write("config/cfg_const_string.json", R"({"word":"there"})");
    serve();
  }
  // Runs before the members and the base are destroyed, so the scene is taken down while the
  // server still exists.
  ~Start() override { engine::Director::reset(); }

  // Each try moves the game on by 0.1 and then asks for the goal.
  bool play(const std::function<bool()>& goal) {
    return reach([&] { return engine::Director::step(0.1f), goal(); });
  }
  bool isOver() const { return engine::Director::runningScene() != scene; }
  static bool saysItWaits() { return screen::shows("Waiting for the server"); }

  const LogLines log;
  engine::RefPtr<GSceneInit> scene;
};

}  // namespace

TEST_F(Start, WaitsForTheServerAndForEveryTableThatIsNotMissing) {
  // The good table is kept aside and a web page put in its place: an answer that arrives but is no
  // table. It must be waited for, not counted as missing.
  const std::string table = pack::readFile(served("config/cfg_const_string.json.img"));
  offer("config/cfg_const_string.json.img", "<html>Back soon</html>");
  server->refuse(sample::Port::http);
  engine::Director::runScene(scene = GSceneInit::create());
  ASSERT_TRUE(play(saysItWaits)) << "no server answers";

  server->refuse(sample::Port::http, false);
  ASSERT_TRUE(play([&] { return isOver() || screen::shows("99.0%"); }));
  int frames = 0;
  // The result is ignored on purpose: 150 frames pass unless the scene ends sooner, and the next
  // line tells which it was.
  play([&] { return isOver() || ++frames == 150; });
  ASSERT_FALSE(isOver());
  EXPECT_TRUE(saysItWaits());

  // Nothing is pressed or restarted; the scene must ask again by itself and find the table.
  offer("config/cfg_const_string.json.img", table);
  ASSERT_TRUE(play([&] { return isOver(); }));
  EXPECT_EQ(GSET::text("word"), "there");
}
