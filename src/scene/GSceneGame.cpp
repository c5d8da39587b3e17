#include "scene/GSceneGame.h"

#include "engine/scene/director.h"
#include "engine/scene/label.h"
#include "engine/scene/sprite.h"
#include "widget/UITools.h"

namespace GGAME {

GSceneGame::~GSceneGame() {
  auto*& current = GGameMgr::getInstance()->sceneGame;  // perhaps the next one already
  if (current == this) current = nullptr;
}

bool GSceneGame::init() {
  PENDING();
  setName(sceneName);
  GGameMgr::getInstance()->sceneGame = this;
  const auto screen = engine::Director::visibleSize();
  if (auto picture = engine::Sprite::create("HelloWorld_0.png")) {
    picture->setPosition(screen.width / 2, screen.height / 2);
    picture->setScale(UITools::getQuorinScale());
    addChild(picture);
  }
  auto line = engine::Label::create("The land behind the gate is still being built.", "", 24);
  line->setTextColor(engine::color::black);
  line->setPosition(screen.width / 2, screen.height / 8);
  line->setScale(UITools::getQuorinScale());
  addChild(line);
  UITools::rectifyLabelFont(line);
  return GSceneTemplate::init();
}

}  // namespace GGAME
