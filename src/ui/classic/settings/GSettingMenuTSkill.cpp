/*
 * Lays out the ticks for skills used automatically, and a row that practises one chosen skill at a
 * set interval. The ticks come from a table, while the list of skills is fetched anew at each
 * opening. The choice is stored by the name of the skill and turned back into an index when the
 * list is filled.
 */
#include "ui/classic/settings/GSettingMenuTSkill.h"

#include <algorithm>

#include "base/TextKeys.h"

namespace GGAME {

using enum EventSMType;

bool GSettingMenuTSkill::init() {
  static constexpr Title titles[] = {{TextKey::skill_warrior, {19, 187}},
                                     {TextKey::skill_magic, {139, 187}},
                                     {TextKey::skill_taoist, {259, 187}},
                                     {TextKey::skill_auto_practice, {139, 97}}};
  // clang-format off
  static constexpr Check checks[] = {
      {skill_bayonet_always, {19, 164}}, {skill_auto_def, {139, 164}}, {skill_auto_hide, {259, 164}},
      {skill_auto_slave,     {19, 145}},                               {skill_auto_drug, {259, 145}},
      {skill_auto_fire,      {19, 126}},
      {skill_step_bayonet,   {19, 107}},
      {skill_auto_ktz,       {19, 88}}};
  // clang-format on

  if (!GSettingMenuTBase::init()) return false;
  createTitles(content_, titles);
  createLine(content_, {17, 177, 335, 1});
  createLine(content_, {136, 87, 215, 1});
  for (const Check& check : checks) createCheckAndLabel(check);
  createCheckAndLabel({skill_auto_practice, {139, 74}}, 72);
  createEditBox(content_, skill_auto_practice_time, {213, 74}, 58);
  createChoiceBox(content_, {279, 74});
  return true;
}

void GSettingMenuTSkill::open() {
  // The base opens first, then the list is refilled, so it follows the skills that can be
  // practised at that moment.
  ChoicePage::open();
  updateSkillList();
}

void GSettingMenuTSkill::updateSkillList() {
  setChoices(option_rules::skillsToPractise());
  const auto stored = std::ranges::find(choices_, store()->getAutoSkillName());
  // A stored name found third in the list gives index 2. If the name is no longer among the
  // choices, the current index is kept.
  onListenerSelect(stored == choices_.end() ? choiceIndex_ : int(stored - choices_.begin()));
}

void GSettingMenuTSkill::onListenerSelect(int index) {
  // The name is sent because positions can shift when the list is refilled. It is read only after
  // showChoice has accepted the index.
  if (showChoice(index)) store()->emitMessageState(skill_auto_practice_num, choices_[size_t(choiceIndex_)]);
}

}  // namespace GGAME
