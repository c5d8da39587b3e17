// The player's guild, its friends and its enemies.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GMODEL {

class GuildModel {
 public:
  void loadGuildInfo();
  bool isGuildMate(const std::string& guild) const;
  bool isAlly(const std::string& guild) const;
  bool inGuildWar() const;
  bool isGuildWarEnemy(const std::string& guild) const;

  // The castle siege
  void setQRNActive(bool active);
  bool isQRNActive() const;
  bool inQRNWar(const std::string& guild) const;
  bool isQRNOwner(const std::string& guild) const;
};

}  // namespace GMODEL
