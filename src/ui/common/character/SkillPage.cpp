/*
 * Fills six rows with the skills the model sends and passes clicks back to it. The arrows ask the
 * model for another page, which comes back through updateSkills; a finished touch on a row asks
 * the model for the key dialog. Rows keep only the skill's id and look up configuration and skill
 * when needed.
 */
#include "ui/common/character/SkillPage.h"

#include "data/GSkillConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "ui/common/character/SkillKeyDialog.h"
#include "world/skills/GSkillMgr.h"

namespace GGAME {
namespace {

constexpr size_t masterLevel = 3;  // from here on there is nothing to train

GMODEL::PropertyModel* model() { return GMODEL::models()->getPropertyModel(); }
const GSET::GSkillConfig* configOf(unsigned short id) { return GSET::GSkillConfigMgr::getInstance()->getSkillCfg(id); }

}  // namespace

void showSkillIcon(engine::Sprite* icon, engine::SpriteFrame* frame) {
  icon->setVisible(frame);
  if (!frame) return;
  icon->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  icon->setSpriteFrame(frame);
  icon->setAnchorPoint({0.5f, 0.5f});
  // Scales by width after the frame is set, as the frame determines the size: 32 wide in a parent
  // of 48 gives 1.5. The lower bound of 1 prevents division by zero.
  icon->setScale(icon->parent()->getContentSize().width / std::max(icon->getContentSize().width, 1.f));
}

bool SkillPage::init() {
  using engine::Text;
  if (!loadLayout("game/gameMenu/roleProSkill.csb")) return false;
  setName("skills");
  for (int number = 0; Row & row : rows_) {
    const std::string path = "panel/panel" + std::to_string(++number);
    row = {need(path),
           need<engine::Sprite>(path + "/icon"),
           need<Text>(path + "/key"),
           need<Text>(path + "/name"),
           need<Text>(path + "/level"),
           need<Text>(path + "/training")};
    // The reference stays valid because rows_ is a fixed array inside the page, whose elements
    // never move.
    row.button->setTouchListener([&row](Widget*, int kind) { row.onTouch(kind); });
  }
  onClick("panel/panelLeft", [] { model()->preSkillPage(); });
  onClick("panel/panelRight", [] { model()->nextSkillPage(); });
  pageText_ = need<Text>("panel/textPage");
  return isComplete();
}

void SkillPage::updateSkills(std::span<GCORE::GSkillBase* const> skills, const std::string& pageText) {
  pageText_->setString(pageText);
  // Rows past the end of the list get null and hide themselves; skills beyond the sixth are
  // ignored.
  for (size_t i = 0; i < rows_.size(); ++i) rows_[i].setSkill(i < skills.size() ? skills[i] : nullptr);
}

void SkillPage::Row::setSkill(const GCORE::GSkillBase* skill) {
  const GSET::GSkillConfig* config = skill ? configOf(skill->id) : nullptr;
  button->setVisible(config);
  if (!config) return;
  // Set before showIcon, which finds the configuration through this id.
  skillId = skill->id;
  showIcon(false);
  name->setString(GMODEL::shownSkillName(skillId));
  level->setString(std::to_string(skill->level));
  // The smaller bound also keeps the index into expNext in range. With five entries, level 2 shows
  // its progress against expNext[2] and level 3 shows none; with two entries, level 2 already
  // shows none.
  const bool trains = skill->level < std::min(masterLevel, config->expNext.size());
  training->setVisible(trains);
  if (trains) training->setString(std::to_string(skill->exp) + "/" + std::to_string(config->expNext[skill->level]));
  setShortcut(skill->key);
}

void SkillPage::Row::setShortcut(int code) { key->setString(skillKeyName(code, "C+")); }

void SkillPage::Row::showIcon(bool pressed) {
  const GSET::GSkillConfig* config = configOf(skillId);
  if (!config) return;
  auto* resources = GRES::GResMgr::getInstance();
  showSkillIcon(icon, pressed ? resources->getSkillPressedStaticFrame(config->icon)
                              : resources->getSkillNormalStaticFrame(config->icon));
}

void SkillPage::Row::onTouch(int kind) {
  // A move leaves the icon alone; every other kind except the beginning restores the normal one,
  // so it cannot stay pressed after the touch is over.
  if (kind != engine::TouchMoved) showIcon(kind == engine::TouchBegan);
  if (kind == engine::TouchEnded) model()->showSkillDialog(GCORE::GSkillMgr::getInstance()->getSkill(skillId));
}

}  // namespace GGAME
