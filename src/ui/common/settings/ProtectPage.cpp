#include "ui/common/settings/ProtectPage.h"

#include "ui/common/form/ChoiceList.h"
#include "ui/common/form/Scrolling.h"

namespace GGAME {

using enum EventSMType;

bool ProtectPage::init() {
  constexpr auto share = [](EventSMType option) { return Box{option, 3, CE::GMyInputBox::ModeNumeric, {{1, 99}}}; };
  constexpr auto amount = [](EventSMType option) { return Box{option, 5, CE::GMyInputBox::ModeNumeric, {{1}}}; };
  constexpr auto potion = [](EventSMType option) { return Box{option, 10, CE::GMyInputBox::ModeSingleLine}; };
  static constexpr EventSMType checks[] = {protect_hp_low,     protect_hp_normal,  protect_mp_normal,
                                           protect_hp_special, protect_mp_special, protect_drop_drug};
  // clang-format off
  static constexpr Box boxes[] = {
      share(protect_hp_low_num),
      share(protect_hp_normal_num),  amount(protect_hp_normal_time),
      share(protect_mp_normal_num),  amount(protect_mp_normal_time),
      share(protect_hp_special_num), amount(protect_hp_special_time),
      share(protect_mp_special_num), amount(protect_mp_special_time),
      potion(protect_drop_drug_1), amount(protect_drop_drug_1_percent), amount(protect_drop_drug_1_time),
      potion(protect_drop_drug_2), amount(protect_drop_drug_2_percent), amount(protect_drop_drug_2_time),
      potion(protect_drop_drug_3), amount(protect_drop_drug_3_percent), amount(protect_drop_drug_3_time),
      potion(protect_drop_drug_4), amount(protect_drop_drug_4_percent), amount(protect_drop_drug_4_time),
      potion(protect_drop_drug_5), amount(protect_drop_drug_5_percent), amount(protect_drop_drug_5_time)};
  // clang-format on

  if (!load("Protect")) return false;
  addChecks(checks);
  addBoxes(boxes);
  if (!addPotionChoice()) return false;
  form::scrollContent(need("rules"))->addScrollListener([this](Widget* view) { listenerScroll(view); });
  return isComplete();
}

bool ProtectPage::addPotionChoice() {
  if (!addChoice("rules/content/potion", [this](int index) { onListenerSelect(index); })) return false;
  if (const SetMenuConfig* config = store()->getConfig(protect_hp_low_good)) {
    need<engine::Text>("rules/content/potion/label")->setString(config->name);
    choices_->setData(config->goodsNames);
  }
  onListenerSelect(store()->getNumberByTag(protect_hp_low_good));
  return true;
}

void ProtectPage::onListenerSelect(int index) {
  showChoice(index);
  if (!choices_->entries().empty()) store()->emitMessageState(protect_hp_low_good, choiceIndex_);
}

/// Nobody types into a box that is out of sight, and no list hangs where its box was.
void ProtectPage::listenerScroll(const Widget* view) {
  choices_->close();
  for (auto* box : editBoxes_) {
    if (!box->isBoxKeyboard()) continue;
    const float foot = view->toLocal(box->toWorld({0, 0})).y;
    if (foot + box->boundingBox().height < 0 || foot > view->getContentSize().height) box->closeBoxKeyboard();
  }
}

}  // namespace GGAME
