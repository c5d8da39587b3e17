#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

TeamMessage* ClassicRoot::getTeamMessage() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onTeamSettings(bool /*open*/, int /*pickMode*/) { PENDING(); }

void ClassicRoot::onTeamMode(int /*mode*/) { PENDING(); }

void ClassicRoot::onPickMode(int /*mode*/) { PENDING(); }

void ClassicRoot::onTeamInvited(uint16_t /*teamId*/, Text /*inviter*/, int /*pickMode*/) { PENDING(); }

void ClassicRoot::onTeam(uint16_t /*teamId*/, int /*pickMode*/, const std::vector<TeamMember>& /*members*/) {
  PENDING();
}

void ClassicRoot::onTeamKicked() { PENDING(); }

void ClassicRoot::onTeamMateMoved(uint16_t /*id*/, Text /*name*/, const GCORE::GCell& /*cell*/) { PENDING(); }

void ClassicRoot::onTeamMateLeft(uint16_t /*id*/, Text /*name*/) { PENDING(); }

Team* GLayer_GameUI::getTeam() {
  PENDING();
  return nullptr;
}

}  // namespace GGAME
