/*
 * Fills the page with the protection rules: switches, their numbers and times, and a drop-down
 * list of potions. The layout is loaded first, since all controls are looked up in it. The rules
 * scroll, so the page listens to the scrolling and closes whatever would otherwise float away from
 * its place.
 */
#include "ui/common/settings/ProtectPage.h"

#include "ui/common/form/ChoiceList.h"
#include "ui/common/form/Scrolling.h"

namespace GGAME {

using enum EventSMType;

bool ProtectPage::init() {
  static constexpr EventSMType checks[] = {protect_hp_low,     protect_hp_normal,  protect_mp_normal,
                                           protect_hp_special, protect_mp_special, protect_drop_drug};
  // clang-format off
  static constexpr EventSMType boxes[] = {
      protect_hp_low_num,
      protect_hp_normal_num,  protect_hp_normal_time,
      protect_mp_normal_num,  protect_mp_normal_time,
      protect_hp_special_num, protect_hp_special_time,
      protect_mp_special_num, protect_mp_special_time,
      protect_drop_drug_1, protect_drop_drug_1_percent, protect_drop_drug_1_time,
      protect_drop_drug_2, protect_drop_drug_2_percent, protect_drop_drug_2_time,
      protect_drop_drug_3, protect_drop_drug_3_percent, protect_drop_drug_3_time,
      protect_drop_drug_4, protect_drop_drug_4_percent, protect_drop_drug_4_time,
      protect_drop_drug_5, protect_drop_drug_5_percent, protect_drop_drug_5_time};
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
    // Has to precede the selection below, which stores nothing while the list has no entries.
    choices_->setData(config->goodsNames);
  }
  // Shows the stored choice by the same path as a player's pick, so it is also sent to the store
  // once while the page is built.
  onListenerSelect(store()->getNumberByTag(protect_hp_low_good));
  return true;
}

void ProtectPage::onListenerSelect(int index) {
  showChoice(index);
  // With an empty list there is nothing to choose, and the stored choice must not be overwritten.
  if (!choices_->entries().empty()) store()->emitMessageState(protect_hp_low_good, choiceIndex_);
}

/// Nobody types into a box that is out of sight, and no list hangs where its box was.
void ProtectPage::listenerScroll(const Widget* view) {
  choices_->close();
  for (auto* box : editBoxes_) {
    if (!box->isBoxKeyboard()) continue;
    // The foot of the box in the view's own coordinates. For a box 30 high, a foot at -31 puts its
    // top at -1, out of sight, so the keyboard closes; at -20 the upper 10 still show and typing
    // goes on. At the top, the foot itself must have passed the view's height.
    const float foot = view->toLocal(box->toWorld({0, 0})).y;
    if (foot + box->boundingBox().height < 0 || foot > view->getContentSize().height) box->closeBoxKeyboard();
  }
}

}  // namespace GGAME
