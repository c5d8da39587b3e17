#include "model/team/TeamModel.h"

#include "base/Pending.h"

namespace GMODEL {

auto TeamModel::isTeamMates(const std::string&) const -> bool {
  PENDING();
  return {};
}
void TeamModel::fastCreateTeam() { PENDING(); }
void TeamModel::setOpenState(unsigned char) { PENDING(); }
void TeamModel::onTeamNotify(unsigned short, unsigned char, std::vector<GGAME::TeamMember>) { PENDING(); }

}  // namespace GMODEL
