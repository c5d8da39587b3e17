/*
 * Builds the shared equipment and dress pages and registers as the remote property model's view.
 * The window stays unshown after init; updateRemoteInfo fills in the other player's details,
 * returns to the first tab and then shows it.
 */
#include "ui/common/character/RemoteRoleWindow.h"

#include "model/ModelManager.h"
#include "model/character/RemotePropertyModel.h"

namespace GGAME {

bool RemoteRoleWindow::init() {
  if (!buildFrame("game/gameMenu/rolePropertyMainOther.csb", Whose::Remote) || !isComplete()) return false;
  setName("other");
  GMODEL::models()->getRemotePropertyModel()->propertyNotify = this;
  return true;
}

void RemoteRoleWindow::updateRemoteInfo(const std::string& name, const std::string& guildInfo, bool hasZodiac,
                                        bool hasStar, int sex) {
  name_->setString(name);
  equip_->updateSex(sex);
  equip_->setButZodiacState(hasZodiac);
  equip_->setButStarState(hasStar);
  equip_->setGuildInfo(guildInfo);
  updateTitle(0);
  showView();
}

}  // namespace GGAME
