// The role scene.
#pragma once

#include "scene/GSceneTemplate.h"

namespace GGAME {

class RoleChooser;

class RoleChoiceScene : public GSceneTemplate {
 public:
  bool init(engine::RefPtr<RoleChooser> view);
  void updateScenes(float dt) override;

 private:
  // Not owned through this pointer: the view lives as a child of the scene.
  RoleChooser* view_ = nullptr;
};

}  // namespace GGAME
