/*
 * Builds a scene around one WorldView that gets no window makers.
 */
#include "shelf/GameScene.h"

namespace GGAME {

bool GameScene::init() {
  if (!Scene::init()) return false;
  const auto root = engine::make<WorldView>(std::span<const WindowMaker>{});
  addChild(root_ = root);
  return root->init();
}

}  // namespace GGAME
