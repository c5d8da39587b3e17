#include "ui/common/settings/SkillsPage.h"

#include <algorithm>

#include "data/GSkillConfigMgr.h"
#include "ui/common/form/ChoiceList.h"
#include "world/skills/GSkillMgr.h"

namespace GGAME {
namespace {

std::vector<std::string> skillsToPractise() {
  constexpr int first = 5, last = 98, passive = 0;
  std::vector<std::string> names;
  for (const auto& [id, skill] : GCORE::GSkillMgr::getInstance()->all()) {
    const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(id);
    if (config && config->type != passive && id >= first && id <= last) names.push_back(config->name);
  }
  return names;
}

}  // namespace

using enum EventSMType;

bool SkillsPage::init() {
  static constexpr EventSMType checks[] = {
      skill_bayonet_always, skill_auto_slave, skill_auto_fire, skill_step_bayonet, skill_auto_ktz,
      skill_auto_sunsword,  skill_auto_def,   skill_auto_hide, skill_auto_drug,    skill_auto_practice};
  static constexpr Box boxes[] = {{skill_auto_practice_time, 5}};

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
  choices_->setData(skillsToPractise());
  const auto& names = choices_->entries();
  const auto stored = std::ranges::find(names, store()->getAutoSkillName());
  onListenerSelect(stored == names.end() ? choiceIndex_ : int(stored - names.begin()));
}

void SkillsPage::onListenerSelect(int index) { store()->emitMessageState(skill_auto_practice_num, showChoice(index)); }

}  // namespace GGAME
