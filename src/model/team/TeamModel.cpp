#include "model/team/TeamModel.h"

#include "base/Pending.h"

namespace GMODEL {

auto TeamModel::isTeamMates(const std::string&) const -> bool {
  PENDING();
  return {};
}
void TeamModel::fastCreateTeam() { PENDING(); }

}  // namespace GMODEL
