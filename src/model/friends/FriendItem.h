// An entry of the friend list or of the blacklist.
#pragma once

#include <cstdint>
#include <string>

struct FriendItem {
  std::string name;
  uint16_t level = 0;
  uint8_t occupation = 0, sex = 0, online = 0;  // 1 online
};
