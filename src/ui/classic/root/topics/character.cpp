#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

PropertyBase* ClassicRoot::getProperty() {
  PENDING();
  return nullptr;
}

PropertyBase* ClassicRoot::getRemoteProperty() {
  PENDING();
  return nullptr;
}

ZodiacBase* ClassicRoot::getZodiac() {
  PENDING();
  return nullptr;
}

ZodiacBase* ClassicRoot::getRemoteZodiac() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onLookEquip(uint16_t /*playerId*/, Text /*name*/, Text /*title*/, Text /*equipment*/) { PENDING(); }

void ClassicRoot::onAttributesChanged() { PENDING(); }

void ClassicRoot::onSkillsChanged() { PENDING(); }

void ClassicRoot::onSkillInfo(uint16_t /*skill*/) { PENDING(); }

}  // namespace GGAME
