/*
 * Ties a view of the team to the team model: serve() takes the two widgets, registers and shows
 * the present state.
 */
#include "ui/common/team/TeamDisplay.h"

#include "model/ModelManager.h"
#include "widget/button/Meant.h"

namespace GGAME {

GMODEL::TeamModel* TeamDisplay::team() { return GMODEL::models()->getTeamModel(); }

void TeamDisplay::serve(engine::Text* pickMode, engine::Node* openMark) {
  pickMode_ = pickMode;
  openMark_ = openMark;
  // The widgets have to be set before this, as the model's calls use them without a test.
  team()->notify = this;
  team()->updateTeamState();
  updateTeamMode(team()->isOpen());
}

void TeamDisplay::showMember(engine::Text* label, const TeamMember& member) {
  label->setString(member.name);
  standsFor(label->parent(), member.name);
  label->setTextColor(member.state == 1 ? engine::color::white : engine::color::gray);
}

void TeamDisplay::askToLeave() {
  // With a team id of 0 nothing is sent.
  if (team()->teamId()) team()->leaveTeam();
}

}  // namespace GGAME
