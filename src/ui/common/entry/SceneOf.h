// A family's scene on the way into the game: the common one, around the family's own view.
#pragma once

#include "engine/base/ref.h"

namespace GGAME {

template <class Scene, class View>
struct SceneOf : Scene {
  static engine::RefPtr<SceneOf> create() { return engine::create<SceneOf>(View::create()); }
};

}  // namespace GGAME
