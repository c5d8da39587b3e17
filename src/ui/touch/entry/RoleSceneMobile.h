// The role scene.
#pragma once

#include "scene/GSceneTemplate.h"

namespace GGAME {

class RoleViewMobile;

class RoleSceneMobile : public GSceneTemplate {
 public:
  static engine::RefPtr<RoleSceneMobile> create() { return engine::create<RoleSceneMobile>(); }
  bool init() override;
  void updateScenes(float dt) override;

 private:
  // Set by init() after the scene has taken the view as a child; updateScenes() uses it unchecked.
  RoleViewMobile* view_ = nullptr;
};

}  // namespace GGAME
