// The desktop's team window.
#pragma once

#include <array>

#include "ui/common/WindowFrame.h"
#include "ui/common/team/TeamDisplay.h"

namespace GGAME {

// WindowFrame gives it the window, TeamDisplay the calls through which a team is shown in it.
class TeamView : public WindowFrame, public TeamDisplay {
 public:
  static engine::RefPtr<TeamView> create() { return engine::create<TeamView>(); }
  TeamView();
  bool init() override;

  void updateDisplay(const TeamMember& master, const std::vector<TeamMember>& others) override;
  void clear() override;
  void openTeamView() override { openView(); }

 private:
  void initModeUI();
  void initRightUI();
  Widget* needCover(const std::string& name);
  void openRight(int x, int y);
  void onClosed() override;

  // Room for a master and ten others. init fills it, and updateDisplay and clear rely on that.
  std::array<engine::Text*, 11> names_{};  // the master's first
  // The two covers, and the box inside menu_ that moves to the click.
  Widget *chooser_ = nullptr, *menu_ = nullptr, *menuBox_ = nullptr;
};

}  // namespace GGAME
