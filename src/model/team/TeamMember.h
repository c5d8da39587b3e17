// One of the player's team.
#pragma once

#include <cstdint>
#include <string>

namespace GGAME {

struct TeamMember {
  std::string name;
  uint8_t state = 0;  // 1 online
};

}  // namespace GGAME
