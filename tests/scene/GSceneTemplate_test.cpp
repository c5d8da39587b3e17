/*
 * Checks that changeScene keeps the running scene when it gets null, stops it as soon as there is
 * a successor, and lets its pictures go with it.
 */
#include "scene/GSceneTemplate.h"

#include "engine/scene/sprite.h"
#include "support/Stage.h"
#include "support/TempPictures.h"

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
  // The old scene gets no further update in the step after the change, so its count stays at 1.
  GGAME::changeScene(Counting::create());
  engine::Director::step(0);
  EXPECT_EQ(scene->frames, 1) << "it has stopped at once";
}

TEST_F(Stage, ThePicturesOfASceneGoWithIt) {
  const TempPictures folder;
  folder.add("sky.png", 2, 2);
  scene()->addChild(engine::Sprite::create("sky.png"));
  // The weak pointer tells whether the texture still exists without keeping it alive itself.
  const engine::WeakPtr<engine::Texture> sky = engine::Textures::load("sky.png").get();
  ASSERT_TRUE(sky.get());
  GGAME::changeScene(Counting::create());
  for (int frame = 0; frame < 2; ++frame) engine::Director::step(0);
  EXPECT_FALSE(sky.get());
}
