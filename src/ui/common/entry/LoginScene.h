// The login scene.
#pragma once

#include "base/GSimpleTimer.h"
#include "scene/GSceneTemplate.h"

namespace GGAME {

class LoginView;

class LoginScene : public GSceneTemplate {
 public:
  bool init(engine::RefPtr<LoginView> view);
  void updateScenes(float dt) override;

 protected:
  std::vector<std::string> picturesToCome() const override;

 private:
  // init must have succeeded before updateScenes or picturesToCome, which both read through it.
  // The view is a child of the scene.
  LoginView* view_ = nullptr;
  GASSIST::GSimpleTimer serverListTimer_;
};

}  // namespace GGAME
