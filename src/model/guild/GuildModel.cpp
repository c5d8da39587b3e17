#include "model/guild/GuildModel.h"

#include "base/Pending.h"

namespace GMODEL {

void GuildModel::openGuild() { PENDING(); }
void GuildModel::inviteGuild(const std::string&) { PENDING(); }
void GuildModel::loadGuildInfo() { PENDING(); }
auto GuildModel::isGuildMate(const std::string&) const -> bool {
  PENDING();
  return {};
}
auto GuildModel::isAlly(const std::string&) const -> bool {
  PENDING();
  return {};
}
auto GuildModel::inGuildWar() const -> bool {
  PENDING();
  return {};
}
auto GuildModel::isGuildWarEnemy(const std::string&) const -> bool {
  PENDING();
  return {};
}
void GuildModel::setQRNActive(bool) { PENDING(); }
auto GuildModel::isQRNActive() const -> bool {
  PENDING();
  return {};
}
auto GuildModel::inQRNWar(const std::string&) const -> bool {
  PENDING();
  return {};
}
auto GuildModel::isQRNOwner(const std::string&) const -> bool {
  PENDING();
  return {};
}
void GuildModel::setGuildName(const std::string&) { PENDING(); }
void GuildModel::setQRNGuilds(const std::vector<std::string>&) { PENDING(); }
void GuildModel::setQRNOwner(const std::string&) { PENDING(); }
auto GuildModel::inGuild() const -> bool {
  PENDING();
  return {};
}
void GuildModel::addGuildMessage(const GGAME::Message&) { PENDING(); }

}  // namespace GMODEL
