/*
 * Lays out the pad from a fixed plan and turns a tap into what the hero does next. SkillSlots gets
 * its buttons from the factory passed to addSlots(). tapSlot() finds the slot's skill and either
 * hangs it up or writes it, with the kind of target, into the scene's mobileState.
 */
#include "ui/classic/pad/GSkillTouchList.h"

#include "scene/GSceneGame.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/pad/GSkillItem.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"
#include "world/skills/GSkillBase.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Size padSize{260, 430};
constexpr Vec2 places[] = {{218, 210}, {50, 42},   {50, 126},  {50, 210},  {50, 294}, {50, 378},
                           {134, 378}, {218, 378}, {134, 294}, {218, 294}, {134, 210}};
constexpr SkillButton::Shape big{"ui/mobile/bottom/skill_big_btn_bg.png", 12, 100};
constexpr SkillSlots::Plan plan{.places = places,
                                .facePlace = {178, 90},
                                .faceAside = {304, -63},
                                .small = {"ui/mobile/bottom/skill_btn_bg.png", 8, 60},
                                .attack = {"ui/mobile/bottom/skill_big_btn_atk.png", big.shadeMargin, big.iconWidth},
                                .big = big,
                                .liftsSkillFace = true};

}  // namespace

GSkillTouchList::GSkillTouchList() : SkillSlots(plan) {}

bool GSkillTouchList::init() {
  if (!Layout::init()) return false;
  setName("pad");
  setContentSize(padSize);
  setAnchorPoint({1, 0});
  setBackgroundColor(color::red);
  setBackgroundOpacity(128);
  addSlots(*this, [](const SkillButton::Shape& shape) { return engine::create<GSkillItem>(shape); });
  kit::picture(this, corner::file("player_arror"), {{227, 148}, kit::middle});
  kit::picture(this, corner::file("monster_arror"), {{131, 30}, kit::middle});
  corner::icon(
      this, "switch", corner::file("btn_switch"), {{padSize.width, 0}, {1, 0}}, [this] { switchFaces(); },
      UITools::SoundSmall);
  return true;
}

/// The player's own choice stays.
void GSkillTouchList::setBigSkill(int skill) {
  if (!getSkillId(skillFace())) SkillSlots::setBigSkill(skill);
}

void GSkillTouchList::tapSlot(int slot) {
  const GCORE::GSkillBase* skill = knownSkill(slot == attackFace() ? SKILL_ATTACK : getSkillId(slot));
  if (!skill) return;
  // A skill that can hang up ends here and leaves mobileState alone. Another known skill first
  // resets the hang-up slot, even when there is no scene.
  if (skill->canHangUp()) return setHangUpSkillIndex(slot);
  setHangUpIndex(noSlot);
  GSceneGame* scene = GGameMgr::getInstance()->sceneGame;
  if (!scene) return;
  // Slots below attackFace() count as aimed at monsters wherever the finger ends; for the others,
  // the end of the touch decides.
  scene->mobileState.setAtkType(slot < attackFace() || wasLeftTowardMonsters(slot));
  scene->mobileState.skillId = skill->id;
}

bool GSkillTouchList::wasLeftTowardMonsters(int slot) const {
  const SkillButton& button = item(slot);
  // The triangle is the lower left half: on a button of 100 by 100, (30, 40) lies in it and (70,
  // 60) does not. A finger let go outside the button gives false too.
  const auto [x, y] = button.toLocal(button.touchEnd());
  const auto [width, height] = button.getContentSize();
  return UIGeometry::isPointInTriangle(x, y, 0, 0, width, 0, 0, height);
}

}  // namespace GGAME
