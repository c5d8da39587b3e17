// The base of all scenes.
#pragma once

#include "base/Pending.h"
#include "engine/scene/layer.h"

namespace GGAME {

class GSceneTemplate : public engine::Scene {
 public:
  virtual void updateScenes(float /*dt*/) {}
  /// Whoever replaces the running scene calls this on it first.
  virtual void stopUpdateScene() { PENDING(); }
};

}  // namespace GGAME
