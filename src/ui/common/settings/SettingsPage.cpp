/*
 * Fills a settings page from its layout and keeps it tied to the store. Each option's control is
 * found by the option's tag, set from the store and wired to write back to it: ticks at once, edit
 * boxes when editing ends, the choice list through the callback given to addChoice(). load() has
 * to come first, since the lookups go through the layout.
 */
#include "ui/common/settings/SettingsPage.h"

#include <algorithm>

#include "ui/common/form/ChoiceList.h"
#include "ui/common/root/GameRoot.h"

namespace GGAME {
namespace {

UITools::HoverCallback tipBelow(const std::string& text) {
  return [text](engine::Widget* row, bool over) {
    if (GameRoot* root = GameRoot::running(); root && over)
      root->showTipInfo(0, "", text, row->toWorld({0, -5}), {0, 1});
  };
}

}  // namespace

bool SettingsPage::load(const std::string& name) {
  if (!loadLayout("game/gameMenu/settings/" + name + ".csb")) return false;
  form::showKeyedTexts(layout());
  look.sharpen(layout());
  return true;
}

engine::Widget* SettingsPage::controlOf(EventSMType option) const {
  return dynamic_cast<Widget*>(layout()->findByName(GControllerSettingMenu::tagOf(option)));
}

void SettingsPage::addChecks(std::span<const EventSMType> options) {
  for (const EventSMType option : options) {
    Widget* row = controlOf(option);
    const SetMenuConfig* config = store()->getConfig(option);
    // A row whose option has no config is hidden and gets no listener; an option without a row is
    // passed over.
    if (row) row->setVisible(config);
    if (!row || !config) continue;
    if (auto* label = row->child<engine::Text>("label")) label->setString(config->name);
    if (!config->tip.empty()) UITools::addMouseMoveStopPropagation(row, tipBelow(config->tip));
    form::setTicked(row, store()->getStateByTag(option));
    form::onTick(row, [option](Widget*, bool on) { store()->listenerChooseCheckState(option, on); });
  }
}

void SettingsPage::addBoxes(std::span<const EventSMType> options) {
  for (const EventSMType option : options) {
    Widget* place = controlOf(option);
    if (!place) continue;
    const SetMenuConfig* config = store()->getConfig(option);
    if (auto* label = place->child<engine::Text>("label"); label && config) label->setString(config->name);
    const option_rules::BoxRule rule = option_rules::boxRuleOf(option);
    auto* box = editBoxes_.emplace_back(form::addBox(place, look, rule.inputMode, rule.maxLength));
    box->setString(config ? config->value : "");
    box->focusCallback = [option](CE::GMyInputBox* edited, bool editing) {
      // Called both when editing starts and when it ends; storing only at the end keeps half-typed
      // text out of the store.
      if (!editing) option_rules::storeBox(option, edited);
    };
  }
}

bool SettingsPage::addChoice(const std::string& path, std::function<void(int)> chosen) {
  const auto list = engine::make<ChoiceList>(look);
  if (!list->init()) return false;
  addChild(list, 1);
  choices_ = list;
  choices_->onListenerSelect = std::move(chosen);
  choiceLabel_ = need<engine::Text>(path + "/cut/value");
  // The box is looked up once, while wiring. At a tap the list is first moved to the entry in
  // choiceIndex_, then opened at the box.
  onClick(path, [this, box = need(path)] {
    choices_->locationSelectIndex(choiceIndex_);
    choices_->openAt(box);
  });
  return true;
}

std::string SettingsPage::showChoice(int index) {
  const auto& entries = choices_->entries();
  // A negative index becomes a huge size_t and fails the test like one past the end: with 3
  // entries, -1 and 3 both give 0.
  choiceIndex_ = size_t(index) < entries.size() ? index : 0;
  const std::string text = entries.empty() ? "" : entries[size_t(choiceIndex_)];
  choiceLabel_->setString(text);
  return text;
}

void SettingsPage::open() { setVisible(true); }

void SettingsPage::close() {
  finishInput();
  setVisible(false);
}

void SettingsPage::finishInput() {
  // Null on a page that has not called addChoice().
  if (choices_) choices_->close();
  for (auto* box : editBoxes_)
    if (box->isBoxKeyboard()) box->closeBoxKeyboard();
}

}  // namespace GGAME
