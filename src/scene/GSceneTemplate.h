// The base of all scenes.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class GSceneTemplate : public engine::Scene {
 public:
  void onEnter() override;
  void onEnterTransitionDidFinish() override;
  void update(float dt) override;

  virtual void updateScenes(float /*dt*/) {}  // each frame, while the scene is active
  /// Whoever replaces the running scene calls this on it first.
  virtual void stopUpdateScene();

 private:
  bool active_ = false;
};

/// Makes a scene the running one, and has the one before stop at once.
void changeScene(engine::RefPtr<GSceneTemplate> scene);

}  // namespace GGAME
