// Which boxes the player left ticked on the pages of NPCs. It is kept on the device.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace GMODEL {

struct CheckHistory {
  CheckHistory() { readNpcCheck(); }
  void readNpcCheck();
  void saveNpcCheck() const;

  std::map<std::string, std::vector<int>> pages;  // by the NPC's id and the page's "uuid"; 1: ticked
};

}  // namespace GMODEL
