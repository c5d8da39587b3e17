/*
 * Fetches the team window from the host by its panel id.
 */
#include "ui/classic/team/Team.h"

#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

Team* GLayer_GameUI::getTeam() { return host_->get<Team>(Panel::Team); }

}  // namespace GGAME
