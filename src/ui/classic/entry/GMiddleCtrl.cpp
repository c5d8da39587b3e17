/*
 * Sets out the buttons for starting, leaving, creating and deleting, and locks the first for a
 * while on request. A single number, the seconds left, decides whether Start can be touched,
 * whether its cover shows and how high it is.
 */
#include "ui/classic/entry/GMiddleCtrl.h"

#include <algorithm>

#include "ui/classic/entry/EntryPieces.h"
#include "ui/classic/entry/GSceneChoiceRole.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

constexpr float frozenTime = 3;  // seconds

bool GMiddleCtrl::init() {
  if (!Layer::init()) return false;
  const EntryPieces add{this, GGameMgr::getInstance()->roleSceneScale};
  const auto addKey = [&](const EntryPieces::Key& key, void (GSceneChoiceRole::*action)()) {
    return add.key(key, [action] {
      // The scene is looked up at the press, so no pointer to it is kept.
      if (auto* scene = GSceneChoiceRole::running()) (scene->*action)();
    });
  };
  add.ground("ui/panel.png", {318, 2, 180, 160});
  // Where their margins meet, the later one is hit.
  start_ = addKey({"start", {373, 118}, {}, "entry_start"}, &GSceneChoiceRole::onClickedStart);
  addKey({"exit", {381, 18}, {10, 5}, "entry_exit", UITools::SoundSmall}, &GSceneChoiceRole::onClickedExit);
  addKey({"role_delete", {348, 67}, {5, 3}, "entry_delete", UITools::SoundSmall},
         &GSceneChoiceRole::onClickedRoleDelete);
  addKey({"role_create", {348, 94}, {5, 3}, "entry_create", UITools::SoundSmall},
         &GSceneChoiceRole::onClickedRoleCreate);

  // It has no picture: showFrozen gives it its size. As it is anchored at its lower left corner,
  // only its upper edge sinks.
  const auto cover = Sprite::create();
  cover->setName("frozen");
  cover->setColor(color::black);
  cover->setOpacity(180);
  cover->setAnchorPoint({0, 0});
  cover->setPosition(373, 119);
  addChild(cover, 10);
  cover_ = cover;
  showFrozen();
  scheduleUpdate();
  return true;
}

void GMiddleCtrl::freezeStart() {
  frozenFor_ = frozenTime;
  showFrozen();
}

void GMiddleCtrl::update(float dt) {
  if (!isStartFrozen()) return;
  // Stopping at exactly 0 lets the call below unlock the button and hide the cover.
  frozenFor_ = std::max(frozenFor_ - dt, 0.f);
  showFrozen();
}

void GMiddleCtrl::showFrozen() {
  const Size size = start_->getContentSize();
  start_->setTouchEnabled(!isStartFrozen());
  cover_->setVisible(isStartFrozen());
  // With 1.5 of 3 seconds left, the cover has half the button's height.
  cover_->setTextureRect({0, 0, size.width, size.height * frozenFor_ / frozenTime});
}

}  // namespace GGAME
