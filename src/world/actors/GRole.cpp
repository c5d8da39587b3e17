#include "world/actors/GRole.h"

#include "base/Pending.h"
#include "world/effects/GBufferAnimation.h"

namespace GCORE {

GRole::GRole() { PENDING(); }
GRole::~GRole() { PENDING(); }
void GRole::onLeaveMap() { PENDING(); }
void GRole::ss_goClear() { PENDING(); }
void GRole::ss_goIdle(GDirection) { PENDING(); }
void GRole::ss_goShow(GDirection) { PENDING(); }
void GRole::ss_goCollect(GDirection) { PENDING(); }
void GRole::ss_goAttack(GDirection, const std::string&) { PENDING(); }
void GRole::ss_goCast(GDirection, const std::string&) { PENDING(); }
void GRole::ss_goStiff(GDirection, unsigned short) { PENDING(); }
void GRole::ss_goAppear(GDirection, unsigned short) { PENDING(); }
void GRole::ss_goFade(GDirection, unsigned short) { PENDING(); }
void GRole::ss_goAttackIdle(GDirection, unsigned short) { PENDING(); }
void GRole::ss_goCell(GDirection, GCell) { PENDING(); }
void GRole::ss_goCell(GDirection, GCell, unsigned short) { PENDING(); }
void GRole::ss_goPush(GDirection, GCell, unsigned short, bool) { PENDING(); }
void GRole::ss_goCollision(GDirection, GCell, unsigned short) { PENDING(); }
void GRole::ss_goDead(GDirection, const std::string&) { PENDING(); }
void GRole::ss_goReborn(GDirection, const std::string&) { PENDING(); }
void GRole::ss_goSwitch(GDirection) { PENDING(); }
void GRole::ss_goDeadEnd(GDirection) { PENDING(); }
void GRole::ss_goFossil(GDirection) { PENDING(); }
void GRole::ss_goHollow(GDirection) { PENDING(); }
void GRole::onMouseUp(engine::MouseEvent*) { PENDING(); }
auto GRole::bufferTint() const -> engine::Color3B {
  PENDING();
  return {};
}
auto GRole::addRoleSkillAnimation(std::unique_ptr<CE::GSkillAnimation>) -> CE::GSkillAnimation* {
  PENDING();
  return {};
}
auto GRole::playEffect(const std::string&, const std::string&, int, int) -> CE::GSkillAnimation* {
  PENDING();
  return {};
}
void GRole::deleteRoleSkillAnimation(const CE::GSkillAnimation*) { PENDING(); }
void GRole::onDeleteFixedAnimation() { PENDING(); }
void GRole::updateRoleAnimation(float) { PENDING(); }
void GRole::placeRoleAnimations(engine::Vec2, int) { PENDING(); }
void GRole::updateSpritePosition(engine::Sprite*) const { PENDING(); }

}  // namespace GCORE
