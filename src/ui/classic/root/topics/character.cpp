/*
 * Makes the character's panels on demand and keeps the player's own one up to date. The own and
 * the remote panel are of the same class but have separate places in the host.
 */
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/character/ZodiacBase.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

PropertyBase* ClassicRoot::getProperty() { return host_->get<PropertyBase>(Panel::Property); }
// The true reaches the constructor only on the first call; later calls return the kept panel.
PropertyBase* ClassicRoot::getRemoteProperty() { return host_->get<PropertyBase>(Panel::RemoteProperty, true); }
ZodiacBase* ClassicRoot::getZodiac() { return host_->get<ZodiacBase>(Panel::Zodiac); }
ZodiacBase* ClassicRoot::getRemoteZodiac() { return host_->get<ZodiacBase>(Panel::RemoteZodiac, true); }

void ClassicRoot::onLookEquip(uint16_t playerId, Text /*name*/, Text title, Text equipment) {
  getRemoteProperty()->lookEquip(equipment, playerId, title);
}

void ClassicRoot::onAttributesChanged() {
  // Asked through existing() first, as the getter alone would make a panel merely to refresh it.
  if (existing(Panel::Property)) getProperty()->refresh();
}

void ClassicRoot::onSkillsChanged() {
  if (existing(Panel::Property)) getProperty()->loadSkill();
}

void ClassicRoot::onSkillInfo(uint16_t skill) {
  if (existing(Panel::Property)) getProperty()->updateSkillInfo(skill);
}

}  // namespace GGAME
