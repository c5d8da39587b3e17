#include "app/GSceneInit.h"

#include "data/StringConfigMgr.h"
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
  scene->checkLoading(1, 4, 0, 0);
  EXPECT_FALSE(screen::shows("%")) << "the list of servers isn't there yet";
  scene->routeCheckCbk();
  scene->indexCheckCbk(true, false);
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
