// What the touch HUD's member list and the desktop's team window show alike.
#pragma once

#include "engine/ui/text.h"
#include "model/team/TeamModel.h"

namespace GGAME {

class TeamDisplay : public GMODEL::TeamNotify {
 public:
  void updatePickMode(const std::string& text) override { pickMode_->setString(text); }
  void updateTeamMode(bool open) override { openMark_->setVisible(open); }

 protected:
  /// Registers with the model; from now on these two show the team's rules.
  void serve(engine::Text* pickMode, engine::Node* openMark);

  static GMODEL::TeamModel* team();
  static void showMember(engine::Text* label, const TeamMember& member);
  static void askToLeave();

  std::string chosen_;  // the member whose menu was opened last

 private:
  engine::Text* pickMode_ = nullptr;
  engine::Node* openMark_ = nullptr;
};

}  // namespace GGAME
