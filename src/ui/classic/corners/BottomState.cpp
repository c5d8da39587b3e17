/*
 * Lays out the band in the middle of the lower edge and fills it with the hero's numbers, first
 * from the player host in init and later through the setters. The row has to be built before the
 * numbers, which take their places from the orb. Health and mana each go to the orb and to a text
 * of their own, while update drives only the tips.
 */
#include "ui/classic/corners/BottomState.h"

#include <algorithm>

#include "engine/scene/director.h"
#include "ui/classic/corners/BloodState.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/corners/ExpCtrl.h"
#include "ui/classic/corners/FunctionPanel.h"
#include "ui/classic/corners/Gauge.h"
#include "ui/common/hud/FlashTip.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMap.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float rowY = 27, panelY = 40;
constexpr Size numberSize{110, 24};
constexpr Color4B numberColor{184, 175, 169}, locationColor{220, 209, 205};

Label* addNumberOn(Node* ground) { return kit::caption(ground, "", numberColor, 16, Screen::touchScale); }

}  // namespace

bool BottomState::init() {
  if (!Layer::init()) return false;
  setName("bottomState");
  addRow();
  addNumbers();
  const Rect orb = orb_->boundingBox();
  // The tips are anchored a quarter of the orb's width in from its left side and 80 above its top,
  // cut to whole units.
  const Vec2 aboveOrb{std::trunc(orb.x + orb.width / 4), std::trunc(orb.y + orb.height + 80)};
  tips_ = kit::put(this, FlashTip::create(), {aboveOrb, {0, 1}, 300});
  tips_->maxLines = 3;

  // The texts are empty until here, and the setters use the orb and the labels, so this follows
  // both building steps.
  const auto* host = GCORE::GPlayerHost::getInstance();
  setHP(host->hp, host->hpMax);
  setMP(host->mp, host->mpMax);
  setLevel(host->level);
  setExp(host->exp, host->nextExp);
  updateAtkMode(host->atkMode);
  return true;
}

/// The orb, the panel and the bag button stand side by side in the middle of the screen.
void BottomState::addRow() {
  orb_ = kit::put(this, engine::create<BloodState>(), {{0, rowY}, {0.5f, 0}});
  panel_ = kit::put(this, engine::create<FunctionPanel>(), {{0, panelY}});
  Node* bag = kit::picture(this, corner::file("n_btn_bg"), {{0, rowY}});
  const float bagWidth = bag->getContentSize().width;
  corner::iconOn(corner::largeGround(bag, {{bagWidth / 2, 0}, {0.5f, 0}}), "func_bag", onBagClick);

  const float orbWidth = orb_->getContentSize().width, panelWidth = panel_->getContentSize().width;
  // The band is scaled by touchScale as a whole, so the screen's width is first brought into the
  // band's own units. A screen of 1280 at a scale of 2 counts as 640; if the three pieces take 400
  // together, they start at 320 - 200 = 120.
  const int screenWidth = int(Director::visibleSize().width / Screen::touchScale);
  const int left = screenWidth / 2 - int(orbWidth + panelWidth + bagWidth) / 2;
  // The orb is anchored at its middle, so it stands half its width in from the left end, and the
  // panel begins another half further on.
  orb_->setPositionX(std::trunc(float(left) + orbWidth / 2));
  panel_->setPositionX(std::trunc(orb_->position().x + orbWidth / 2));
  bag->setPositionX(panel_->position().x + panelWidth);
}

void BottomState::addNumbers() {
  const std::string ground = corner::file("black_corner_bg");
  location_ = kit::label(this, "", {{8, 5}}, locationColor, 18, Screen::touchScale);
  // Each step adds to x, so the order of these lines matters. With the orb's middle at 300, health
  // starts at 189 and ends at 299, mana starts at 301, and the rest follow at 479, 519, 625 and
  // 666.
  float x = orb_->position().x;
  hp_ = addNumberOn(kit::stretched(this, ground, {{x - numberSize.width - 1, 3}}, numberSize));
  mp_ = addNumberOn(kit::stretched(this, ground, {{x += 1, 3}}, numberSize));
  kit::picture(this, corner::file("level_title"), {{x += 178, 5}});
  level_ = addNumberOn(kit::picture(this, ground, {{x += 40, 5}}));
  kit::picture(this, corner::file("exp_title"), {{x += 106, 4}});
  exp_ = kit::put(this, engine::create<ExpCtrl>(), {{x + 41, 6}});
}

void BottomState::update(float dt) { tips_->update(dt); }

void BottomState::setHP(int current, int most) {
  // A value below zero counts as zero in both the orb and the text: -5 of 80 reads 0/80.
  current = std::max(current, 0);
  // Kept for the overload that is given only the current value.
  hpMax_ = most;
  orb_->setHP(current, most);
  hp_->setString(fractionText(current, most));
}

void BottomState::setMP(int current, int most) {
  current = std::max(current, 0);
  orb_->setMP(current, most);
  mp_->setString(fractionText(current, most));
}

void BottomState::setLevel(int level) { level_->setString(std::to_string(level)); }

void BottomState::setExp(int64_t current, int64_t most) { exp_->setExp(current, most); }

// The name is kept, so that updateLocation can be called alone when only the position has changed.
// Without a map it is empty, and the line begins with the colon.
void BottomState::onEnterMap(const GCORE::GMap* map) {
  mapName_ = map ? map->name : "";
  updateLocation();
}

void BottomState::updateLocation() {
  const GCORE::GCell cell = GCORE::GPlayerHost::getInstance()->getPosition();
  location_->setString(mapName_ + ": " + std::to_string(cell.x) + "," + std::to_string(cell.y));
}

void BottomState::updateAtkMode(int mode) { orb_->updateAtkMode(mode); }

bool BottomState::capturePoint(Vec2 world) const { return orb_->capturePoint(world); }

GMessageListMobile* BottomState::getMessageList() const { return panel_->getMessageList(); }
MobileBelt* BottomState::getBelt() const { return panel_->getBelt(); }

void BottomState::onBagClick() { corner::toggle(Panel::Bag); }

}  // namespace GGAME
