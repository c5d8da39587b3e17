#include "ui/classic/team/Team.h"

#include "model/ModelManager.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

TeamMessage* ClassicRoot::getTeamMessage() {
  return dynamic_cast<TeamMessage*>(GMODEL::models()->getTeamModel()->notify.get());
}

Team* GLayer_GameUI::getTeam() { return host_->get<Team>(Panel::Team); }

}  // namespace GGAME
