// The player's team.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GMODEL {

class TeamModel {
 public:
  bool isTeamMates(const std::string& name) const;
  void fastCreateTeam();  // with the player under the mouse
};

}  // namespace GMODEL
