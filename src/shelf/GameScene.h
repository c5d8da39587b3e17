// Not in the program: a scene that shows the desktop's HUD and its tips by themselves: no world, no windows.
#pragma once

#include "scene/GSceneTemplate.h"
#include "ui/desktop/root/WorldView.h"

namespace GGAME {

class GameScene : public GSceneTemplate {
 public:
  static engine::RefPtr<GameScene> create() { return engine::create<GameScene>(); }
  bool init() override;
  void updateScenes(float dt) override { root_->update(dt); }

  void showTipInfo(int colorType, const std::string& title, const std::string& body, engine::Vec2 at,
                   engine::Vec2 anchor) {
    root_->showTipInfo(colorType, title, body, at, anchor);
  }
  void closeTip() { root_->closeTip(); }

 private:
  WorldView* root_ = nullptr;
};

}  // namespace GGAME
