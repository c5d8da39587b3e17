// A family of windows: the scenes on the way into the game, and the root of the windows in it.
#pragma once

#include <functional>

#include "scene/GSceneTemplate.h"

namespace GGAME {

struct Family {
  using SceneFactory = std::function<engine::RefPtr<GSceneTemplate>()>;
  using RootFactory = std::function<engine::RefPtr<engine::Node>()>;

  /// Before one is chosen, a family whose factories make nothing.
  static const Family& current();
  /// Comes before the first scene.
  static void choose(Family family);

  bool mobile = true;  // played by touch; else by mouse and keyboard
  SceneFactory createLoginScene = [] { return nullptr; };
  SceneFactory createRoleScene = [] { return nullptr; };
  RootFactory createRoot = [] { return nullptr; };  // a node that is a UIRoot; the game scene updates it
  std::vector<std::string> firstPictures;  // layout files and folders of the login scene, to be loaded before it
};

}  // namespace GGAME
