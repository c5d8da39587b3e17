/*
 * Builds one skill row and fills it from two sources: the live skill and its configuration. init()
 * makes the widgets blank, and setSkill() then keeps the id and writes the name, numbers, icon and
 * key. Later updateSkillInfo() refreshes level and experience alone, looking the skill up again by
 * its id. A click hands the id and key to the setting dialog.
 */
#include "ui/classic/skills/SkillLayout.h"

#include "data/GSkillConfigMgr.h"
#include "model/character/PropertyModel.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/skills/SkillSettingDialog.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr Size size{172, 34};
constexpr float textX = 42, nameY = 16;
constexpr size_t masterLevel = 3;  // from here on there is nothing to train
constexpr Color4B textColor{198, 198, 198};

std::string file(Str name) { return "ui/game_main/property/skill_item/" + name + ".png"; }
const GSET::GSkillConfig* configOf(unsigned short id) { return GSET::GSkillConfigMgr::getInstance()->getSkillCfg(id); }

}  // namespace

bool SkillLayout::init() {
  if (!Layout::init()) return false;
  setContentSize(size);
  button_ = kit::button(this, "", "", {}, [this] { onSkillClick(); });
  button_->setName("skillButton");
  button_->setContentSize({size.height, size.height});
  button_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  button_->setTouchEnabled(!GGameMgr::isMobile());
  UITools::addMouseStopPropagation(button_);

  name_ = kit::label(this, "", {{textX, nameY}}, textColor);
  float x = textX;
  // x runs along the lower line. With a level picture 20 wide, the level stands at 62, the
  // experience picture at 72, and its text follows that picture. The x += 10 below is meant to
  // last, for the text after it counts from there.
  x += kit::picture(this, file("skill_level"), {{x, 0}})->getContentSize().width;
  level_ = kit::label(this, "", {{x, 0}}, textColor);
  expIcon_ = kit::picture(this, file("skill_exp"), {{x += 10, 0}});
  exp_ = kit::label(this, "", {{x + expIcon_->getContentSize().width, 0}}, textColor);
  badge_ = kit::picture(this, "", {});
  badge_->setName("shortcut");
  showShortcut(SkillKeyNone);
  return true;
}

void SkillLayout::setSkill(const GCORE::GSkillBase* skill) {
  if (!skill) return;
  // A skill without configuration becomes id 0.
  skillId_ = configOf(skill->id) ? skill->id : 0;
  name_->setString(GMODEL::shownSkillName(skillId_));
  // Cleared first, because updateSkillInfo() returns early when the skill or its configuration is
  // not found, and the numbers of the previous skill would stay.
  level_->setString("");
  exp_->setString("");
  updateSkillInfo(skillId_);
  showIcon();
  showShortcut(skillId_ ? skill->key : SkillKeyNone);
}

void SkillLayout::updateSkillInfo(unsigned short skillId) {
  const GCORE::GSkillBase* skill = GCORE::GSkillMgr::getInstance()->getSkill(skillId_);
  const GSET::GSkillConfig* config = configOf(skillId_);
  if (skillId != skillId_ || !skill || !config) return;
  level_->setString(std::to_string(skill->level));
  // The smaller bound also keeps expNext[level] in range. Level 2 with five entries gives 2 < 3
  // and reads expNext[2]; with two entries 2 < 2 fails and nothing is read.
  const bool trains = skill->level < std::min(masterLevel, config->expNext.size());
  expIcon_->setVisible(trains);
  exp_->setString(trains ? std::to_string(skill->exp) + "/" + std::to_string(config->expNext[skill->level]) : "");
}

void SkillLayout::showIcon() {
  const GSET::GSkillConfig* config = configOf(skillId_);
  if (!config) return button_->setFrames(nullptr, nullptr, nullptr);
  auto* resources = GRES::GResMgr::getInstance();
  SpriteFrame* normal = resources->getSkillNormalStaticFrame(config->icon);
  button_->setFrames(normal, resources->getSkillPressedStaticFrame(config->icon), nullptr);
  // Tries again each quarter second until the frame is there. It reads skillId_ anew, so a row
  // that has changed its skill meanwhile gets the right icon.
  if (!normal) scheduleOnce("icon", 0.25f, [this](float) { showIcon(); });  // not yet delivered
}

void SkillLayout::showShortcut(SkillKey key) {
  key_ = key;
  const std::string name = shortcutPictureName(key);
  badge_->setVisible(!name.empty());
  if (name.empty()) return;
  badge_->setPicture(file("target_shortcut_" + name));
  // Set after the picture, since its width decides the place: a badge 20 wide begins at 172 - 20 -
  // 9 = 143.
  badge_->setPositionX(size.width - badge_->getContentSize().width - 9);
}

void SkillLayout::onSkillClick() const {
  if (const auto* root = GLayer_GameUI::running()) root->skillSetting->show(skillId_, key_);
}

}  // namespace GGAME
