/*
 * Turns taps on the skill pad into requests that the game scene picks up from its mobile state.
 * SkillSlots lays the buttons out by the plan below and calls back here for a tap, for a skill
 * dropped beside the pad and for the editing look. A tap either writes a request or, for some
 * skills without a target, only marks the slot as hung up. The target buttons go straight to the
 * panel model.
 */
#include "ui/touch/pad/SkillTouchListMobile.h"

#include "engine/scene/action.h"
#include "model/ModelManager.h"
#include "model/character/SkillMobileModel.h"
#include "model/hud/PanelModel.h"
#include "scene/GSceneGame.h"
#include "ui/touch/pad/SkillItemMobile.h"
#include "world/GGameMgr.h"
#include "world/skills/GSkillBase.h"

using namespace engine;

namespace GGAME {
namespace {

namespace Action = engine::Act;

// Order matters, as isOutOfUse() goes by slot number: entries 4 to 6 are the row at height 398.
constexpr Vec2 places[] = {{208, 230}, {40, 62},   {40, 146},  {40, 314},  {40, 398},
                           {124, 398}, {208, 398}, {124, 314}, {208, 314}, {124, 230}};
constexpr SkillSlots::Plan plan{.places = places,
                                .facePlace = {164, 115},
                                .faceAside = {290, -11},
                                .small = {"mobile_skill_btn_bg.png", 8, 60},
                                .attack = {"mobile_skill_big_btn_atk.png", 12, 100},
                                .big = {"mobile_skill_big_btn_bg.png", 12, 100}};
constexpr int guideFrames = 27;

/// The scene's next frame casts it, and leaves it to the assistant to do so again.
void requestSkill(int skillId, bool monstersFirst) {
  // Without a game scene the request is dropped, not kept for later.
  GSceneGame* scene = GGameMgr::getInstance()->sceneGame;
  if (!scene) return;
  if (monstersFirst) scene->mobileState.setAtkType(1);
  scene->mobileState.skillId = skillId;
  scene->mobileState.padRequest = true;
}

}  // namespace

SkillTouchListMobile::SkillTouchListMobile() : LaidOut(touchLook), SkillSlots(plan) {}

bool SkillTouchListMobile::init() {
  if (!loadLayout("game/gameMenu/SkillPad.csb")) return false;
  setName("pad");
  editGround_ = need("editing");
  guide_ = need("guide");
  addSlots(*layout(), [](const SkillButton::Shape& shape) { return engine::create<SkillItemMobile>(shape); });
  onClick("player", [] { GMODEL::models()->getPanelModel()->findNextTarget(true); });
  onClick("monster", [] { GMODEL::models()->getPanelModel()->findNextTarget(false); });
  onClick("switch", [this] { switchFaces(); });
  return isComplete();
}

void SkillTouchListMobile::showEditing(bool editing) { editGround_->setVisible(editing); }

void SkillTouchListMobile::tapSlot(int slot) {
  // A tap on the attack face or on a higher slot number ends the guide animation, even if nothing
  // is cast after it.
  if (slot >= attackFace()) setGuideAnim(false);
  if (slot == attackFace()) return requestSkill(SKILL_ATTACK, true);
  const GCORE::GSkillBase* skill = knownSkill(getSkillId(slot));
  if (!skill) return;
  // A skill that can hang up isn't cast without a target. Its slot is marked instead, and the tap
  // ends here.
  if (skill->canHangUp() && !GMODEL::models()->getPanelModel()->isTarget()) return setHangUpSkillIndex(slot);
  setHangUpIndex(noSlot);
  // Monsters are preferred just for a skill on the skill face that can't hang up. In other cases
  // the attack type stays as it was.
  requestSkill(skill->id, slot == skillFace() && !skill->canHangUp());
}

void SkillTouchListMobile::dropBeside(int from) {
  // The slot is changed before the model is told, so that its update finds the new state.
  keep(from, 0);
  GMODEL::models()->getSkillMobileModel()->updateUserSkill();
}

void SkillTouchListMobile::setGuideAnim(bool shown) {
  guide_->setVisible(shown);
  // Cleared on showing too, or a second call would lay another ripple over the first.
  guide_->removeAllChildren();
  if (!shown) return;
  std::vector<RefPtr<SpriteFrame>> frames;
  for (int i = 0; i < guideFrames; ++i) {
    const std::string file = look.file("public/guide/guild_anim_" + std::to_string(i) + ".png");
    // A picture that isn't found is left out, and the animation runs with the remaining ones.
    if (auto frame = WidgetPicture::find(file, PictureFile)) frames.push_back(frame);
  }
  const auto ripple = Sprite::create();
  guide_->addChild(ripple);
  ripple->runAction(Action::repeatForever(Action::animate(0.033f, std::move(frames))));
}

}  // namespace GGAME
