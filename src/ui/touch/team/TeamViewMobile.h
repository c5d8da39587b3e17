// The members of the team, in a list that slides out of the HUD's left edge.
#pragma once

#include "ui/common/LaidOut.h"
#include "ui/common/team/TeamDisplay.h"

namespace GGAME {

class GDialogListPopMenu;

class TeamViewMobile : public LaidOut, public TeamDisplay {
 public:
  static engine::RefPtr<TeamViewMobile> create() { return engine::create<TeamViewMobile>(); }
  TeamViewMobile();
  bool init() override;

  void updateDisplay(const TeamMember& master, const std::vector<TeamMember>& others) override;
  void clear() override;
  void openTeamView() override {}  // its tab does that
  void openChoosePickMode();

 private:
  void addMenu();
  void addRow();
  void openMenu(const Node* row);

  engine::ScrollView* list_ = nullptr;
  Widget *rowPattern_ = nullptr, *leave_ = nullptr;
  std::vector<Node*> rows_;
  GDialogListPopMenu* menu_ = nullptr;
};

}  // namespace GGAME
