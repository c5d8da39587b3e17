// The player's skills.
#include "model/character/PropertyModel.h"
#include "model/character/SkillMobileModel.h"
#include "net/messages/Common.h"
#include "widget/UIRoot.h"
#include "world/skills/GSkillMgr.h"

namespace GNET {

namespace {

// Keeps the skill manager in step with the server and refreshes what shows the skills. Each notice
// changes the manager first and tells the views afterwards, so that they find the new state when
// they look.
auto* skills() { return GCORE::GSkillMgr::getInstance(); }

void showSkills() {
  classic()->onSkillsChanged();
  models()->getSkillMobileModel()->updateUserSkill();
}

}  // namespace

void GNetBehaviorMgr::requestSkillExpNotify(bool open) { post(ExtRequestId::SkillExpNotify, u8(open)); }

void GNetBehaviorMgr::requestUpdateSkillShortcut(int skill, GGAME::SkillKey key) {
  post(ExtRequestId::UpdateSkillShortcut, u16(skill), u8(key));
}

void GNetWorkMgr::onNotify_AddSkill(GMsg* msg) {
  const auto [id, level] = read<u16, u16>(msg);
  skills()->addSkill(id, level, 0, 0);
  showSkills();
}

void GNetWorkMgr::onNotify_DecSkill(GMsg* msg) {
  const auto id = read<u16>(msg);
  skills()->deleteSkill(id);
  showSkills();
  // The pad is told by id, since the skill itself has been deleted from the manager by now.
  GGAME::UIRoot::getInstance()->skillPad().updateDeleteSkill(id);
}

void GNetWorkMgr::onNotify_SkillInfo(GMsg* msg) {
  const auto [id, level, exp] = read<u16, u16, u16>(msg);
  // Must come before the two calls below: they are given no level or experience, at most the id.
  skills()->updateSkill(id, level, exp);
  classic()->onSkillInfo(id);
  models()->getPropertyModel()->updateSkillInfo();
}

}  // namespace GNET
