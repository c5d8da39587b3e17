// A page of the settings with one box to choose in.
#pragma once

#include "ui/classic/settings/GSettingMenuTBase.h"
#include "ui/classic/settings/GSettingSelectLayout.h"

namespace GGAME {

class ChoicePage : public GSettingMenuTBase, public GInterfaceSettingMenu {
 public:
  void finishInput() override;

 protected:
  void createChoiceBox(Node* parent, engine::Vec2 at);
  void setChoices(std::vector<std::string> names);
  /// Shows this entry, or the first where there is no such. False: there is none at all.
  bool showChoice(int index);
  void closeChoices() { list_->setVisible(false); }

  std::vector<std::string> choices_;
  int choiceIndex_ = 0;

 private:
  void openChoices(const Widget* box);

  engine::Text* label_ = nullptr;
  GSettingSelectLayout* list_ = nullptr;
};

}  // namespace GGAME
