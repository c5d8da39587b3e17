// What both classic team panels are to the team model, which keeps the team and says in the chat what happens to it.
#pragma once

#include "engine/base/types.h"
#include "model/team/TeamModel.h"

namespace GGAME {

class TeamMessage : public GMODEL::TeamNotify {
 public:
  using Members = GMODEL::TeamModel::Members;

  void openState();        // asks to open or close the team; not while there is one
  void leaveTeamDialog();  // only while there is one

 protected:
  ~TeamMessage() = default;

  static GMODEL::TeamModel* model();
  static engine::Color4B colorOf(const TeamMember& member);

  void listenToTeam();                                     // once the panel is built
  virtual void showTeamMates(const Members& members) = 0;  // the leader first; none without a team

 private:
  void updateDisplay(const TeamMember& master, const Members& others) final;
  void clear() final { showTeamMates({}); }
  bool tellsOnlyChanges() const final { return true; }
};

}  // namespace GGAME
