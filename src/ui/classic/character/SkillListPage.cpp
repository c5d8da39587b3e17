/*
 * Shows the known skills in six fixed entries that are reused for each page. loadSkill gathers the
 * skills anew, corrects the page number and fills the entries; turn only moves the number and
 * calls it again.
 */
#include "ui/classic/character/SkillListPage.h"

#include "ui/classic/skills/SkillLayout.h"
#include "widget/Kit.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {

bool SkillListPage::init() {
  setName("skills");
  setPicture("ui/game_main/property/property_skill_bg.png");
  for (size_t row = 0; row < entries_.size(); ++row) {
    // Rows go down in steps of 37, from 202 for the first to 17 for the sixth.
    entries_[row] = kit::put(this, SkillLayout::create(), {{8, 202 - 37 * float(row)}});
    entries_[row]->setName("entry" + std::to_string(row));
  }
  const auto addTurner = [this](const std::string& name, Vec2 inPanel, int pages) {
    const std::string picture = "ui/game_main/property/skill_page_" + name;
    const auto click = [this, pages] { turn(pages); };
    kit::button(this, picture + "_normal.png", picture + "_pressed.png", {inPanel - placeInPanel}, click,
                UITools::SoundNone)
        ->setName(name);
  };
  addTurner("up", {213, 227}, -1);
  addTurner("down", {213, 200}, 1);
  return true;
}

void SkillListPage::loadSkill() {
  std::vector<const GCORE::GSkillBase*> skills;
  for (const auto& [id, skill] : GCORE::GSkillMgr::getInstance()->all())
    if (id != SKILL_ATTACK) skills.push_back(&skill);
  // Rounds up: 7 skills give (7 + 5) / 6 = 2 pages.
  pageCount_ = int((skills.size() + entries_.size() - 1) / entries_.size());
  // The list may have shrunk since the last call. With no skills the upper bound is -1, and the
  // outer max brings the page back to 0.
  page_ = std::max(0, std::min(page_, pageCount_ - 1));
  for (size_t index = page_ * entries_.size(); SkillLayout * entry : entries_) {
    entry->setVisible(index < skills.size());
    if (index < skills.size()) entry->setSkill(skills[index++]);
  }
}

void SkillListPage::turn(int pages) {
  if (page_ + pages < 0 || page_ + pages >= pageCount_) return;
  UITools::playClick(UITools::SoundSmall);
  page_ += pages;
  loadSkill();
}

void SkillListPage::updateSkillInfo(unsigned short skillId) {
  for (SkillLayout* entry : entries_) entry->updateSkillInfo(skillId);
}

void SkillListPage::setSkillButtonEnable(bool enabled) {
  for (SkillLayout* entry : entries_) entry->setSkillButtonClickable(enabled);
}

}  // namespace GGAME
