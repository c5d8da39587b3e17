#include "ui/touch/pad/SkillTouchListMobile.h"

#include <algorithm>

#include "base/LeadingInt.h"
#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/action.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "scene/GSceneGame.h"
#include "ui/touch/pad/SkillIcon.h"
#include "ui/touch/pad/SkillItemMobile.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/skills/GCombatAssist.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {
namespace {

namespace Action = engine::Act;

constexpr SkillItemMobile::Shape small{"mobile_skill_btn_bg.png", 8, 60};
constexpr SkillItemMobile::Shape attack{"mobile_skill_big_btn_atk.png", 12, 100};
constexpr SkillItemMobile::Shape big{"mobile_skill_big_btn_bg.png", 12, 100};
constexpr Vec2 facePlace{164, 115}, faceAside{290, -11};
constexpr Vec2 places[] = {{208, 230}, {40, 62},   {40, 146},  {40, 314},  {40, 398}, {124, 398},
                           {208, 398}, {124, 314}, {208, 314}, {124, 230}, facePlace, facePlace};
constexpr int guideFrames = 27;

constexpr bool isAbovePad(int slot) { return slot >= 4 && slot <= 6; }  // these are never shown

GCORE::GSkillBase* knownSkill(int64_t id) {
  return id > 0 && id <= UINT16_MAX ? GCORE::GSkillMgr::getInstance()->getSkill(uint16_t(id)) : nullptr;
}

/// The scene's next frame casts it.
void requestSkill(int skillId, bool monstersFirst) {
  GSceneGame* scene = GGameMgr::getInstance()->sceneGame;
  if (!scene) return;
  if (monstersFirst) scene->mobileState.setAtkType(1);
  scene->mobileState.skillId = skillId;
  scene->mobileState.padRequest = true;
  GASSIST::GCombatAssist::getInstance()->assistSkill = uint16_t(skillId);
}

}  // namespace

bool SkillTouchListMobile::init() {
  if (!loadLayout("game/gameMenu/SkillPad.csb")) return false;
  setName("pad");
  editGround_ = need("editing");
  guide_ = need("guide");
  for (int slot = 0; slot < slotCount; ++slot) addSlot(slot);
  items_[skillFace]->setVisible(false);
  showSlots();
  onClick("player", [] { GMODEL::models()->getPanelModel()->findNextTarget(true); });
  onClick("monster", [] { GMODEL::models()->getPanelModel()->findNextTarget(false); });
  onClick("switch", [this] { switchFaces(); });
  flyingIcon_ = addIconSprite(this, 2);
  draggedIcon_ = addIconSprite(this, 200);
  return isComplete();
}

void SkillTouchListMobile::addSlot(int slot) {
  const auto item = SkillItemMobile::create(slot == attackFace ? attack : slot == skillFace ? big : small);
  item->setName("slot" + std::to_string(slot));
  item->setPosition(places[slot]);
  item->onTap = [this, slot] { tapSlot(slot); };
  if (slot < attackFace) {
    item->onLift = [this, slot](Vec2 world) { liftSkill(slot, world); };
    item->onCarry = [this](Vec2 world) { draggedIcon_->setPosition(toLocal(world)); };
    item->onDrop = [this, slot](Vec2 world) { moveSkill(slot, updateTouchEndLayout(world)); };
  }
  layout()->addChild(item);
  items_[size_t(slot)] = item;
}

// What the slots hold

void SkillTouchListMobile::updateUserLocalData() {
  for (int slot = 0; slot < slotCount; ++slot) {
    const std::string kept = GCORE::GUserLocalMgr::getInstance()->getUserLocalSkillByKey(slot);
    if (kept.empty()) continue;
    const int64_t id = GBASE::leadingInt(kept);
    id == 0 || knownSkill(id) ? setSkillIdByIndex(slot, int(id)) : keep(slot, 0);
  }
  openTouchSkillState(false);
}

void SkillTouchListMobile::setSkillIdByIndex(int slot, int skillId) {
  if (slot < 0 || slot >= slotCount || slot == attackFace) return;
  skills_[size_t(slot)] = skillId;
  items_[size_t(slot)]->setSkill(skillId);
  if (slot == hangUp_) setHangUpIndex(noSlot);
  showSlots();
}

void SkillTouchListMobile::keep(int slot, int skillId) {
  setSkillIdByIndex(slot, skillId);
  GCORE::GUserLocalMgr::getInstance()->saveUserLocalSkill(slot, skillId ? std::to_string(skillId) : "");
}

void SkillTouchListMobile::dropSkill(int slot, int skillId, Vec2 from) {
  keep(slot, skillId);
  showIcon(flyingIcon_, skillFrame(skillId), items_[size_t(slot)]->iconWidth());
  flyingIcon_->setPosition(toLocal(from));
  flyingIcon_->stopAllActions();
  flyingIcon_->runAction(Action::sequence({Action::moveTo(0.08f, places[slot]), Action::hide()}));
}

void SkillTouchListMobile::updateDeleteSkill(int skillId) {
  for (int slot = 0; slot < slotCount; ++slot) {
    if (getSkillId(slot) == skillId) keep(slot, 0);
  }
}

bool SkillTouchListMobile::holds(int skillId) const { return std::ranges::count(skills_, skillId) > 0; }

void SkillTouchListMobile::showSlots() {
  editGround_->setVisible(editing_);
  for (int slot = 0; slot < attackFace; ++slot) {
    items_[size_t(slot)]->setVisible(!isAbovePad(slot) && (editing_ || getSkillId(slot)));
  }
}

// Casting

void SkillTouchListMobile::tapSlot(int slot) {
  if (slot >= attackFace) setGuideAnim(false);
  if (slot == attackFace) return requestSkill(SKILL_ATTACK, true);
  const GCORE::GSkillBase* skill = knownSkill(getSkillId(slot));
  if (!skill) return;
  if (skill->canHangUp() && !GMODEL::models()->getPanelModel()->isTarget()) {
    return setHangUpIndex(slot == hangUp_ ? noSlot : slot);
  }
  setHangUpIndex(noSlot);
  requestSkill(skill->id, slot == skillFace && !skill->canHangUp());
}

void SkillTouchListMobile::setHangUpIndex(int slot) {
  if (hangUp_ != noSlot) items_[size_t(hangUp_)]->setHangUpScaling(false);
  hangUp_ = slot;
  if (hangUp_ != noSlot) items_[size_t(hangUp_)]->setHangUpScaling(true);
  const auto* skill = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(getHangUpSkillId()));
  if (onHangUp) onHangUp(slot != noSlot && skill ? skill->name + GSET::text(TextKey::mobile_HangUp_skill_tip) : "");
}

int SkillTouchListMobile::getHangUpSkillId() const { return hangUp_ == noSlot ? UIRoot::noSkill : getSkillId(hangUp_); }

void SkillTouchListMobile::updateRefreshSkillCDTime(int skillId) {
  for (SkillItemMobile* item : items_) {
    if (item->isVisible()) item->startRefresh(skillId);
  }
}

// Dragging

void SkillTouchListMobile::openTouchSkillState(bool editing) {
  editing_ = editing;
  showSlots();
}

int SkillTouchListMobile::updateTouchEndLayout(Vec2 world) const {
  const Vec2 point = toLocal(world);
  if (!Rect{0, 0, getContentSize().width, getContentSize().height}.contains(point)) return noSlot;
  const auto nearest = std::ranges::min_element(items_, {}, [point](const Node* item) {
    return item->isVisible() ? item->position().distance(point) : INFINITY;
  });
  const int slot = int(nearest - items_.begin());
  return slot == attackFace ? noSlot : slot;
}

void SkillTouchListMobile::liftSkill(int slot, Vec2 world) {
  openTouchSkillState(true);
  showIcon(draggedIcon_, skillFrame(getSkillId(slot)), small.iconWidth);
  draggedIcon_->setPosition(toLocal(world));
}

void SkillTouchListMobile::moveSkill(int from, int to) {
  draggedIcon_->setVisible(false);
  if (const int moved = getSkillId(from); moved && to != from) {
    keep(from, to == noSlot ? 0 : getSkillId(to));
    to == noSlot ? UIRoot::getInstance()->updateUserSkill() : keep(to, moved);
  }
  openTouchSkillState(false);
}

// The big button

void SkillTouchListMobile::loadDefMagicSkill() {
  if (face_ == attackFace) switchFaces();
}

void SkillTouchListMobile::switchFaces() {
  constexpr float slide = 0.2f;
  if (std::exchange(switching_, true)) return;
  items_[size_t(face_)]->runAction(Action::sequence({Action::moveTo(slide, faceAside), Action::hide()}));
  face_ = face_ == attackFace ? skillFace : attackFace;
  Node* coming = items_[size_t(face_)];
  coming->setPosition(faceAside);
  coming->setVisible(true);
  coming->runAction(Action::sequence(
      {Action::delay(slide), Action::moveTo(slide, facePlace), Action::call([this] { switching_ = false; })}));
}

void SkillTouchListMobile::setGuideAnim(bool shown) {
  guide_->setVisible(shown);
  guide_->removeAllChildren();
  if (!shown) return;
  std::vector<RefPtr<SpriteFrame>> frames;
  for (int i = 0; i < guideFrames; ++i) {
    const std::string file = look.file("public2/guide/guild_anim_" + std::to_string(i) + ".png");
    if (auto frame = WidgetPicture::find(file, PictureFile)) frames.push_back(frame);
  }
  const auto ripple = Sprite::create();
  guide_->addChild(ripple);
  ripple->runAction(Action::repeatForever(Action::animate(0.033f, std::move(frames))));
}

}  // namespace GGAME
