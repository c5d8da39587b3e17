// The player's team.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "model/team/TeamMember.h"

namespace GMODEL {

class TeamModel {
 public:
  bool isTeamMates(const std::string& name) const;
  void fastCreateTeam();  // with the player under the mouse
  void setOpenState(unsigned char state);
  void onTeamNotify(unsigned short teamId, unsigned char pickMode, std::vector<GGAME::TeamMember> members);
};

}  // namespace GMODEL
