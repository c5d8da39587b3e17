#include "model/guild/GuildModel.h"

#include "base/Pending.h"

namespace GMODEL {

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

}  // namespace GMODEL
