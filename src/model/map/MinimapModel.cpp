#include "model/map/MinimapModel.h"

#include "base/Pending.h"

namespace GMODEL {

void MinimapModel::onEnterMap(GCORE::GMap*) { PENDING(); }
void MinimapModel::onLeaveMap() { PENDING(); }
void MinimapModel::addRole(GCORE::GRole*) { PENDING(); }
void MinimapModel::deleteRole(GCORE::GRole*) { PENDING(); }
void MinimapModel::onRoleMoved(GCORE::GRole*) { PENDING(); }
void MinimapModel::updateDisplay() { PENDING(); }
void MinimapModel::onTeamNotifyBig(unsigned short, const std::string&, const GCORE::GCell&) { PENDING(); }
void MinimapModel::onTeamMatesLeave(unsigned short, const std::string&) { PENDING(); }
void MinimapModel::onTeamNotifySmall(const std::vector<GGAME::TeamMember>&) { PENDING(); }
void MinimapModel::onTeamMatesLeave(const std::vector<GGAME::TeamMember>&) { PENDING(); }
void MinimapModel::onLeaveTeam() { PENDING(); }

}  // namespace GMODEL
