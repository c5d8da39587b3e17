/*
 * Checks that the chosen family decides whether the mouse is heard and which root lies over the
 * game scene. A test sets its options with Family::choose and then enters a new game scene, which
 * makes the root. The root registers itself as the one instance and notes what the game manager
 * tells it.
 */
#include "scene/Family.h"

#include "scene/GSceneGame.h"
#include "support/Stage.h"
#include "widget/UIRoot.h"
#include "widget/UITools.h"

using namespace GGAME;
namespace Director = engine::Director;

namespace {

struct Root : engine::Layer, UIRoot {
  static engine::RefPtr<Root> create() { return engine::create<Root>(); }
  Root() { UIRoot::setInstance(this); }
  void update(float) override { ++frames; }
  void setLoading(bool shown) override { loading = shown; }
  void showAdvert(const std::string& text) override { advert = text; }

  int frames = 0;
  bool loading = false;
  std::string advert;
};

struct Families : Stage {
  // The choice is global, so it is put back to the defaults for the next test.
  ~Families() override { Family::choose({}); }

  /// The root of a new game scene.
  Root* enterGame() {
    // The step runs the new scene once before the root is looked up. The result is null if there
    // is no root, or one of another class.
    changeScene(GSceneGame::create());
    Director::step(0);
    return dynamic_cast<Root*>(UIRoot::getInstance());
  }
  GGameMgr& hub = *GGameMgr::getInstance();
};

}  // namespace

TEST_F(Families, HearTheMouseOnlyWhenTheyAreNotMobile) {
  auto* button = add("button", {0, 0, 100, 100});
  for (const bool mobile : {false, true}) {
    Family::choose({.mobile = false});
    bool hovered = false;
    UITools::addMouseMoveTipDialogLayout(button, [&](int, int) { hovered = true; });
    // The family changes after the tip was added, so what counts is the family at the time the
    // mouse moves.
    Family::choose({.mobile = mobile});
    engine::Input::mouseMove({mobile ? 40.f : 50.f, 50});
    Director::step(0);
    EXPECT_EQ(GGameMgr::isMobile(), mobile);
    EXPECT_EQ(hovered, !mobile);
  }
}

TEST_F(Families, LendTheirRootToTheGameSceneForAsLongAsItRuns) {
  Family::choose({.createRoot = Root::create});
  hub.advertText = "Welcome";
  auto* root = enterGame();
  ASSERT_TRUE(root);
  EXPECT_EQ(root->parent(), scene());
  EXPECT_EQ(root->localZOrder(), 999);
  EXPECT_EQ(root->advert, "Welcome");
  // Entering the scene may already have updated the root, so only the difference counts.
  const int frames = root->frames;
  Director::step(0);
  EXPECT_EQ(root->frames, frames + 1);
  hub.showLoading();
  EXPECT_TRUE(root->loading);

  // The first root belongs to the scene that is being replaced, so only the new one is used from
  // here on.
  auto* next = enterGame();
  ASSERT_TRUE(next) << "the root that goes doesn't take the new one along";
  EXPECT_FALSE(next->loading);

  Family::choose({});
  EXPECT_FALSE(enterGame());
  EXPECT_FALSE(UIRoot::exists());
  hub.showLoading();  // reaches nobody
  Director::step(0);
}
