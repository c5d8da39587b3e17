// The side panel of the team in the classic touch HUD.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/scrollview.h"
#include "ui/classic/team/GTaskMobile.h"
#include "ui/classic/team/TeamMessage.h"

namespace GGAME {

class GDialogListPopMenu;

class GTeamMobile : public GTaskMobile, public TeamMessage {
 public:
  static engine::RefPtr<GTeamMobile> create() { return engine::create<GTeamMobile>(); }
  bool init() override;
  void openChoosePickMode();  // asks for the other one

 private:
  void showTeamMates(const Members& members) override;
  void updatePickMode(const std::string& text) override { pickMode_->setString(text); }
  void updateTeamMode(bool open) override { allowTick_->setVisible(open); }
  void openTeamView() override {}  // only its tab does

  void addHead();
  void addList();
  void addFoot();
  void addMenu();
  void addRow();

  engine::ScrollView* list_ = nullptr;
  std::vector<Node*> rows_;  // those that aren't needed wait hidden
  engine::Label* pickMode_ = nullptr;
  engine::Node* allowTick_ = nullptr;
  engine::Widget* leave_ = nullptr;
  GDialogListPopMenu* menu_ = nullptr;
  std::string selected_;  // whom the menu is about
};

}  // namespace GGAME
