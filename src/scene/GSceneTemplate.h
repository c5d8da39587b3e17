// The base of all scenes.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/layer.h"
#include "scene/PicturesAhead.h"

namespace GGAME {

class GSceneTemplate : public engine::Scene {
 public:
  void onEnter() override;
  void onEnterTransitionDidFinish() override;
  void update(float dt) override;

  virtual void updateScenes(float /*dt*/) {}  // each frame, while the scene is active
  /// Whoever replaces the running scene calls this on it first.
  virtual void stopUpdateScene();

 protected:
  bool isActive() const { return active_; }

  /// Layout files and picture folders of the scene that follows: their pictures are loaded while this one runs.
  virtual std::vector<std::string> picturesToCome() const { return {}; }

 private:
  static inline std::unique_ptr<PicturesAhead> pictures_, comingPictures_;
  bool active_ = false;
};

/// Makes a scene the running one, and has the one before stop at once. Null, for one that couldn't be made: it goes on.
void changeScene(engine::RefPtr<GSceneTemplate> scene);

}  // namespace GGAME
