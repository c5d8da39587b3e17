/*
 * Builds a scene whose root can make no windows, since its maker lookup answers null for each id.
 */
#include "ui/desktop/root/GameScene.h"

namespace GGAME {
namespace {

class RootWithoutWindows : public WorldView {
  MakeWindow makerOf(WindowId) const override { return nullptr; }
};

}  // namespace

bool GameScene::init() {
  if (!Scene::init()) return false;
  const auto root = engine::create<RootWithoutWindows>();
  if (root) addChild(root_ = root);
  return root_;
}

}  // namespace GGAME
