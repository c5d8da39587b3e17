// The login scene.
#pragma once

#include "base/GSimpleTimer.h"
#include "scene/GSceneTemplate.h"

namespace GGAME {

class MainViewMobile;

// The view is held by a plain pointer, which keeps nothing alive, so something else has to own it
// while the pointer is in use.
class MainSceneMobile : public GSceneTemplate {
 public:
  static engine::RefPtr<MainSceneMobile> create() { return engine::create<MainSceneMobile>(); }
  bool init() override;
  void updateScenes(float dt) override;

 protected:
  // Both paths lead into the role directory.
  std::vector<std::string> picturesToCome() const override {
    return {"csbMobile/main/role/RoleScene.json", "csbMobile/main/role"};
  }

 private:
  MainViewMobile* view_ = nullptr;
  GASSIST::GSimpleTimer serverListTimer_;
};

}  // namespace GGAME
