#include "world/skills/GSkillMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GSkillMgr::loadFromJsonCfg(const std::string&) { PENDING(); }
void GSkillMgr::addSkill(unsigned short, unsigned short, unsigned short, unsigned short) { PENDING(); }
void GSkillMgr::updateSkill(unsigned short, unsigned short, unsigned short) { PENDING(); }
void GSkillMgr::deleteSkill(unsigned short) { PENDING(); }
void GSkillMgr::clearAll() { PENDING(); }
auto GSkillMgr::getSkill(unsigned short) -> GSkillBase* {
  PENDING();
  return {};
}
auto GSkillMgr::getSkillLevel(unsigned short) -> unsigned short {
  PENDING();
  return {};
}
auto GSkillMgr::getSkillId(GGAME::SkillKey) const -> unsigned short {
  PENDING();
  return {};
}
auto GSkillMgr::checkSkillCD(unsigned short) -> bool {
  PENDING();
  return {};
}
auto GSkillMgr::checkSkillKey(GGAME::SkillKey) const -> bool {
  PENDING();
  return {};
}
void GSkillMgr::findSkillByPage(std::vector<GSkillBase*>&, int, int) { PENDING(); }
void GSkillMgr::castSkillID(unsigned short) { PENDING(); }
void GSkillMgr::castSkillMobile(unsigned short) { PENDING(); }
void GSkillMgr::castSkill(GGAME::SkillKey) { PENDING(); }
auto GSkillMgr::mapCanCast(unsigned short) const -> bool {
  PENDING();
  return {};
}
auto GSkillMgr::getAtkSkill(GDirection) -> unsigned short {
  PENDING();
  return {};
}

}  // namespace GCORE
