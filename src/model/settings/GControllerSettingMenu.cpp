#include "model/settings/GControllerSettingMenu.h"

#include "base/Pending.h"

namespace GGAME {

void GControllerSettingMenu::Read(const char*, int) { PENDING(); }
void GControllerSettingMenu::delayReadGood() { PENDING(); }
void GControllerSettingMenu::initUserLocalData() { PENDING(); }
auto GControllerSettingMenu::getStateByTag(EventSMType) const -> bool {
  PENDING();
  return {};
}
auto GControllerSettingMenu::getStateStringByTag(EventSMType) const -> std::string {
  PENDING();
  return {};
}
void GControllerSettingMenu::emitMessageState(EventSMType, int) { PENDING(); }
void GControllerSettingMenu::emitMessageState(EventSMType, const std::string&) { PENDING(); }
void GControllerSettingMenu::openSettingMenu() { PENDING(); }
auto GControllerSettingMenu::getGoodAutopickByName(const std::string&) const -> bool {
  PENDING();
  return {};
}
auto GControllerSettingMenu::getGoodShownameByName(const std::string&) const -> bool {
  PENDING();
  return {};
}
auto GControllerSettingMenu::canAutoSkill() const -> bool {
  PENDING();
  return {};
}
auto GControllerSettingMenu::getAutoSkillName() const -> std::string {
  PENDING();
  return {};
}
void GControllerSettingMenu::setUserSkillTime() { PENDING(); }
void GControllerSettingMenu::updateHpMpState(bool, int, int) { PENDING(); }
auto GControllerSettingMenu::getIndexGoodByIdBag(int) const -> int {
  PENDING();
  return {};
}
auto GControllerSettingMenu::getGoodsByPositionInBody(int) const -> int {
  PENDING();
  return {};
}
auto GControllerSettingMenu::sendUserGood(int, int) -> bool {
  PENDING();
  return {};
}

}  // namespace GGAME
