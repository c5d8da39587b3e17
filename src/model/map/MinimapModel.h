// What stands behind the small map.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "model/team/TeamMember.h"

namespace GCORE {
struct GCell;
class GMap;
class GRole;
}  // namespace GCORE

namespace GMODEL {

class MinimapModel {
 public:
  void onEnterMap(GCORE::GMap* map);
  void onLeaveMap();
  void addRole(GCORE::GRole* role);
  void deleteRole(GCORE::GRole* role);
  void onRoleMoved(GCORE::GRole* role);
  void updateDisplay();
  void onTeamNotifyBig(unsigned short roleId, const std::string& name, const GCORE::GCell& cell);
  void onTeamMatesLeave(unsigned short roleId, const std::string& name);
  void onTeamNotifySmall(const std::vector<GGAME::TeamMember>& members);
  void onTeamMatesLeave(const std::vector<GGAME::TeamMember>& members);
  void onLeaveTeam();
};

}  // namespace GMODEL
