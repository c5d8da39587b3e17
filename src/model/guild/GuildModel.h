// The player's guild, its friends and its enemies.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace GGAME {
struct Message;
}

namespace GMODEL {

class GuildModel {
 public:
  void openGuild();
  void inviteGuild(const std::string& name);
  void loadGuildInfo();
  void addGuildMessage(const GGAME::Message& message);
  bool inGuild() const;
  bool isGuildMate(const std::string& guild) const;
  bool isAlly(const std::string& guild) const;
  bool inGuildWar() const;
  bool isGuildWarEnemy(const std::string& guild) const;
  void setGuildName(const std::string& name);

  // The castle siege
  void setQRNActive(bool active);
  void setQRNGuilds(const std::vector<std::string>& guilds);
  void setQRNOwner(const std::string& guild);
  bool isQRNActive() const;
  bool inQRNWar(const std::string& guild) const;
  bool isQRNOwner(const std::string& guild) const;
};

}  // namespace GMODEL
