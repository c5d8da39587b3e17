/*
 * Holds the rules that the settings pages share: what a box accepts and how it is stored, how a
 * slider reports, and which skills and goods are listed. Values are read from and sent to the one
 * settings store, so nothing is kept here between calls.
 */
#include "ui/common/settings/OptionRules.h"

#include "data/GSkillConfigMgr.h"
#include "world/skills/GSkillMgr.h"

namespace GGAME::option_rules {
namespace {

constexpr int longestName = 30;  // of goods

GControllerSettingMenu* store() { return GControllerSettingMenu::getInstance(); }

}  // namespace

BoxRule boxRuleOf(EventSMType option) {
  using enum EventSMType;
  switch (option) {
    case exp_filter_num:
      // Nine digits reach 999999999, which still fits a 32-bit int. There are no bounds, so the
      // box may stay empty.
      return {9};
    case skill_auto_practice_time:
      // Default bounds are not the same as none: they make an emptied box take its stored number
      // back.
      return {5, CE::GMyInputBox::ModeNumeric, form::Bounds{}};
    case protect_hp_low_num:
    case protect_hp_normal_num:
    case protect_mp_normal_num:
    case protect_hp_special_num:
    case protect_mp_special_num:
      return {3, CE::GMyInputBox::ModeNumeric, {{1, 99}}};
    case protect_drop_drug_1:
    case protect_drop_drug_2:
    case protect_drop_drug_3:
    case protect_drop_drug_4:
    case protect_drop_drug_5:
      return {longestName, CE::GMyInputBox::ModeSingleLine};
    case good_input_search:
      return {10, CE::GMyInputBox::ModeSingleLine};
    default:  // intervals, and points of life
      return {5, CE::GMyInputBox::ModeNumeric, {{1}}};
  }
}

void storeBox(EventSMType option, CE::GMyInputBox* box) {
  const BoxRule rule = boxRuleOf(option);
  // Must come before the tidying. An emptied protect_hp_low_num first gets its stored number back
  // and is then held to 1 to 99, while an empty exp_filter_num skips both steps and is stored
  // empty.
  if (rule.bounds && box->getString().empty()) box->setString(store()->getStateStringByTag(option));
  if (rule.inputMode == CE::GMyInputBox::ModeNumeric && (rule.bounds || !box->getString().empty()))
    form::tidyNumber(box, rule.bounds.value_or(form::Bounds{}));
  store()->emitMessageState(option, box->getString());
}

engine::RefPtr<engine::Slider> makeSlider(EventSMType option, const std::string& pictures) {
  const std::string ball = pictures + "1.png";
  const auto slider = engine::Slider::create(pictures + "2.png", ball, ball, pictures + "3.png");
  slider->setPercent(store()->getNumberByTag(option));
  slider->setSliderListener([option](engine::Slider* moved, int event) {
    // The ball stays where it is also when the finger is lifted beside the bar.
    if (event == engine::Slider::BallUp || event == engine::Slider::BallCancelled)
      store()->emitMessageState(option, moved->percent());
  });
  return slider;
}

std::vector<std::string> skillsToPractise() {
  // Both ends count: ids 5 and 98 are listed, 4 and 99 are not. Skills without a configuration,
  // passive ones and those that move the caster are left out.
  constexpr int first = 5, last = 98, passive = 0;
  std::vector<std::string> names;
  for (const auto& [id, skill] : GCORE::GSkillMgr::getInstance()->all()) {
    const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(id);
    if (config && config->type != passive && id >= first && id <= last && !movesCaster(id))
      names.push_back(config->name);
  }
  return names;
}

std::string searchWordOf(const std::string& typed) {
  const size_t first = typed.find_first_not_of(' ');
  // Trims spaces at both ends and keeps those within. For " red potion " first is 1 and the last
  // letter is at 10, so 10 + 1 - 1 = 10 characters remain. Nothing but spaces gives an empty word.
  return first == typed.npos ? "" : typed.substr(first, typed.find_last_not_of(' ') + 1 - first);
}

std::vector<const Goodstruct*> goodsOf(int type, const std::string& searchWord) {
  std::vector<const Goodstruct*> found;
  const auto list = store()->goodsTypeLists.find(type);
  // An unknown type gives an empty list, and looking it up with find adds no entry to the store.
  if (list == store()->goodsTypeLists.end()) return found;
  for (const Goodstruct* goods : list->second)
    if (goods->name.find(searchWord) != std::string::npos) found.push_back(goods);
  return found;
}

}  // namespace GGAME::option_rules
