#include "scene/GSceneGame.h"

#include "engine/scene/director.h"
#include "engine/scene/label.h"

namespace GGAME {

bool GSceneGame::init() {
  PENDING();
  setName(sceneName);
  GGameMgr::getInstance()->sceneGame = this;
  auto line = engine::Label::create("The land behind the gate is still being built.", "", 24);
  const auto screen = engine::Director::visibleSize();
  line->setPosition(screen.width / 2, screen.height / 2);
  addChild(line);
  return GSceneTemplate::init();
}

}  // namespace GGAME
