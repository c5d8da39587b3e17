#include "ui/classic/guild/Guild.h"

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

GuildBase* ClassicRoot::getGuild() { return panel<GuildBase, Guild, GuildMobile>(Panel::Guild); }

void ClassicRoot::loadGuild() {
  getGuild();  // or nobody is there whom the model could tell or ask
  GMODEL::models()->getGuildModel()->loadGuildInfo();
}

}  // namespace GGAME
