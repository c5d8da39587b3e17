// A page of the settings. Its layout names each control after the option that it edits; every change goes to the store
// at once.
#pragma once

#include <span>

#include "model/settings/GControllerSettingMenu.h"
#include "ui/common/LaidOut.h"
#include "ui/common/settings/OptionRules.h"

namespace GGAME {

class ChoiceList;

class SettingsPage : public LaidOut {
 public:
  using LaidOut::LaidOut;

  virtual void open();
  void close();
  void finishInput();  // closes its list, and takes what is being typed

 protected:
  static GControllerSettingMenu* store() { return GControllerSettingMenu::getInstance(); }
  bool load(const std::string& name);
  Widget* controlOf(EventSMType option) const;  // null: not in this family

  void addChecks(std::span<const EventSMType> options);  // those that the store doesn't know are hidden
  void addBoxes(std::span<const EventSMType> options);
  /// The page's one box to choose in. False when its list can't be made.
  bool addChoice(const std::string& path, std::function<void(int index)> chosen);
  /// Shows this entry of the list in the box and answers its text; "" when there is none.
  std::string showChoice(int index);

  std::vector<CE::GMyInputBox*> editBoxes_;
  ChoiceList* choices_ = nullptr;
  int choiceIndex_ = 0;

 private:
  engine::Text* choiceLabel_ = nullptr;
};

}  // namespace GGAME
