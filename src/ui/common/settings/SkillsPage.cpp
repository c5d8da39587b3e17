/*
 * Wires the options for skills and refills the choice list at each open(). Whether a tap or the
 * refill picks the entry, it goes through onListenerSelect(), which shows it and stores its text.
 */
#include "ui/common/settings/SkillsPage.h"

#include <algorithm>

#include "ui/common/form/ChoiceList.h"

namespace GGAME {

using enum EventSMType;

bool SkillsPage::init() {
  static constexpr EventSMType checks[] = {
      skill_bayonet_always, skill_auto_slave, skill_auto_fire, skill_step_bayonet, skill_auto_ktz,
      skill_auto_sunsword,  skill_auto_def,   skill_auto_hide, skill_auto_drug,    skill_auto_practice};
  static constexpr EventSMType boxes[] = {skill_auto_practice_time};

  if (!load("Skills")) return false;
  addChecks(checks);
  addBoxes(boxes);
  return addChoice("skill", [this](int index) { onListenerSelect(index); }) && isComplete();
}

void SkillsPage::open() {
  SettingsPage::open();
  updateSkillList();
}

void SkillsPage::updateSkillList() {
  choices_->setData(option_rules::skillsToPractise());
  const auto& names = choices_->entries();
  const auto stored = std::ranges::find(names, store()->getAutoSkillName());
  // A stored name that is missing from the new list leaves the last index in place; showChoice()
  // turns that into 0 if the list is now too short.
  onListenerSelect(stored == names.end() ? choiceIndex_ : int(stored - names.begin()));
}

void SkillsPage::onListenerSelect(int index) { store()->emitMessageState(skill_auto_practice_num, showChoice(index)); }

}  // namespace GGAME
