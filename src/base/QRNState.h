// The castle war: whether it is on, and between which guilds.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

namespace GASSIST {

class QRNState {
 public:
  std::vector<std::string> guilds;

  void setActive(bool active) {
    active_ = active;
    if (!active) guilds.clear();
  }
  bool inQRNWar(const std::string& guild) const {
    return active_ && !guild.empty() && std::find(guilds.begin(), guilds.end(), guild) != guilds.end();
  }

 private:
  bool active_ = false;
};

}  // namespace GASSIST
