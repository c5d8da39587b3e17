/*
 * Passes a panel's requests to the team model and has the panel draw the answers, after
 * registering it and showing the present state once.
 */
#include "ui/classic/team/TeamMessage.h"

#include "model/ModelManager.h"

namespace GGAME {

GMODEL::TeamModel* TeamMessage::model() { return GMODEL::models()->getTeamModel(); }

engine::Color4B TeamMessage::colorOf(const TeamMember& member) {
  return member.state == 1 ? engine::Color4B{255, 255, 255} : engine::Color4B{166, 166, 166};
}

void TeamMessage::listenToTeam() {
  model()->notify = this;
  showTeamMates(model()->members());
  updateTeamMode(model()->isOpen());
  model()->updateTeamState();
}

void TeamMessage::openState() { model()->changeOpenState(); }

void TeamMessage::leaveTeamDialog() {
  if (model()->teamId()) model()->leaveTeam();
}

// The whole list is read afresh from the model, so leader and others needn't be joined here.
void TeamMessage::updateDisplay(const TeamMember&, const Members&) { showTeamMates(model()->members()); }

}  // namespace GGAME
