/*
 * Draws the orb for life and mana with the attack mode above it and buttons beside it. Both halves
 * are cut from one picture, and fill changes the height of the cut whenever setHP or setMP brings
 * new numbers.
 */
#include "ui/classic/corners/BloodState.h"

#include <algorithm>

#include "engine/scene/action.h"
#include "model/hud/AtkModes.h"
#include "ui/classic/corners/CornerPieces.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int orbHeight = 98;

/// Where life and mana lie in the one picture that both share.
struct Half {
  float x, width;
};
// The two overlap by 2: life covers 0 to 51, mana 49 to 98.
constexpr Half lifeHalf{0, 51}, manaHalf{49, 49};

void fill(Sprite* sprite, Half half, int current, int most) {
  // Keeps the last level and avoids dividing by zero.
  if (most < 1) return;
  // The product is taken in 64 bits, as large values would overflow an int. For 30 of 120 the
  // height is 98 * 30 / 120 = 24, and the cut starts at 98 - 24 = 74, so the orb empties from the
  // top.
  const int64_t height = int64_t(orbHeight) * std::clamp(current, 0, most) / most;
  sprite->setTextureRect({half.x, float(orbHeight - height), half.width, float(height)});
}

}  // namespace

bool BloodState::init() {
  UISprite::init(corner::file("blood_state_bg"));
  setInputEnabled(false);
  addAttackMode();
  addOrb();
  addButtons();
  return true;
}

void BloodState::addAttackMode() {
  const auto [width, height] = getContentSize();
  Node* plate = corner::icon(this, "attackMode", corner::file("attack_mode_bg"), {{width / 2, height - 15}, {0.5f, 0}},
                             [] { GCORE::GPlayerHost::getInstance()->changeAtkMode(); });
  mode_ = kit::outlined(plate, "", {{plate->getContentSize().width / 2, 17}, {0.5f, 0}, 200}, {255, 187, 78}, 14,
                        Screen::touchScale);
}

void BloodState::addOrb() {
  Node* rim = kit::picture(this, corner::file("blood_bg"), {{getContentSize().width / 2, 0}, {0.5f, 0}});
  Node* empty = kit::picture(rim, corner::file("blood_mp_grey"), kit::centreOf(rim));
  hp_ = kit::picture(empty, corner::file("blood_mp"), {});
  mp_ = kit::picture(empty, corner::file("blood_mp"), {{empty->getContentSize().width, 0}, {1, 0}});
  hp_->setName("life");
  mp_->setName("mana");
  // Starts empty. The maximum is 1 because fill ignores anything lower and would leave the whole
  // picture showing.
  setHP(0, 1);
  setMP(0, 1);
}

void BloodState::addButtons() {
  corner::iconOn(corner::largeGround(this, {{10, -1}}), "func_role", [] { corner::toggle(Panel::Property); });
  functionGround_ = kit::picture(this, corner::file("func_fun_bg"), {{252, 39}, kit::middle});
  corner::icon(this, "func_fun", corner::file("func_fun"), {{252, 35}, kit::middle}, [this] {
    // Checked at the tap, so the owner may set it after init.
    if (onFuncClick) onFuncClick();
  });
}

void BloodState::setHP(int current, int most) { fill(hp_, lifeHalf, current, most); }

void BloodState::setMP(int current, int most) { fill(mp_, manaHalf, current, most); }

void BloodState::updateAtkMode(int mode) {
  // A mode without a name leaves the old text in place.
  if (const std::string name = GMODEL::atkModeName(mode); !name.empty()) mode_->setString(name);
}

void BloodState::showFunctionsOpen(bool open) {
  // Ends a turn still under way, so that two quick calls don't rotate the ground against each
  // other.
  functionGround_->stopAllActions();
  functionGround_->runAction(Act::rotateTo(0.2f, open ? 180 : 0));
}

}  // namespace GGAME
