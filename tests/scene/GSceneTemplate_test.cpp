#include "scene/GSceneTemplate.h"

#include "support/Stage.h"

namespace {

struct Counting : GGAME::GSceneTemplate {
  static engine::RefPtr<Counting> create() { return engine::create<Counting>(); }
  void updateScenes(float) override { ++frames; }
  int frames = 0;
};

}  // namespace

TEST_F(Stage, ASceneGoesOnWhenTheNextOneCouldNotBeMade) {
  const auto scene = Counting::create();
  GGAME::changeScene(scene);
  engine::Director::step(0);
  GGAME::changeScene(nullptr);
  engine::Director::step(0);
  EXPECT_EQ(scene->frames, 1);
  GGAME::changeScene(Counting::create());
  engine::Director::step(0);
  EXPECT_EQ(scene->frames, 1) << "it has stopped at once";
}
