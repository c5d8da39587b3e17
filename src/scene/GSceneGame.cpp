#include "scene/GSceneGame.h"

#include "engine/scene/director.h"
#include "engine/scene/label.h"
#include "engine/scene/sprite.h"
#include "scene/Family.h"
#include "widget/UIRoot.h"
#include "widget/UITools.h"

namespace GGAME {

constexpr int rootZOrder = 999;

GSceneGame::~GSceneGame() {
  auto*& current = GGameMgr::getInstance()->sceneGame;  // perhaps the next one already
  if (current == this) current = nullptr;
}

bool GSceneGame::init() {
  PENDING();
  setName(sceneName);
  addRoot();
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

void GSceneGame::addRoot() {
  const auto root = Family::current().createRoot();
  if (!root) return;
  addChild(root, rootZOrder);
  root_ = root;
  const auto& advert = GGameMgr::getInstance()->advertText;
  if (!advert.empty()) UIRoot::getInstance()->showAdvert(advert);
}

void GSceneGame::enterMap(const std::string&, const std::string&, unsigned short, unsigned short, unsigned char) {
  PENDING();
}
void GSceneGame::leaveMap() { PENDING(); }
void GSceneGame::onHostMove(float, float) { PENDING(); }
void GSceneGame::onHostMoveEnd(GCORE::GCell, GCORE::GCell) { PENDING(); }
void GSceneGame::trackTo(GCORE::GCell, GCORE::TrackCallback*) { PENDING(); }
void GSceneGame::goDeadLayer() { PENDING(); }

void GSceneGame::updateScenes(float dt) {
  if (root_) root_->update(dt);
}

}  // namespace GGAME
