#include "world/actors/monsters/GMonster.h"

#include "base/Pending.h"

namespace GCORE {

GMonster::GMonster(unsigned short, unsigned short) { PENDING(); }
auto GMonster::getName() const -> std::string {
  PENDING();
  return {};
}
auto GMonster::isGod() const -> bool {
  PENDING();
  return {};
}
auto GMonster::isNPC() const -> bool {
  PENDING();
  return {};
}
auto GMonster::isIgnore() const -> bool {
  PENDING();
  return {};
}
auto GMonster::getStateVisible() const -> bool {
  PENDING();
  return {};
}
auto GMonster::getHitedSpeed() const -> int {
  PENDING();
  return {};
}
void GMonster::goCell(GCell) { PENDING(); }
void GMonster::goCell(GCell, GDirection) { PENDING(); }
void GMonster::goTransfer(GCell, unsigned char, GDirection) { PENDING(); }
void GMonster::goCast(unsigned short) { PENDING(); }
void GMonster::goCast(unsigned short, GDirection) { PENDING(); }
void GMonster::goCast(unsigned short, GCell) { PENDING(); }
void GMonster::goTurn(GDirection) { PENDING(); }
void GMonster::goStiff(unsigned short) { PENDING(); }
void GMonster::goAppear() { PENDING(); }
void GMonster::goClose() { PENDING(); }
void GMonster::goFade() { PENDING(); }
void GMonster::goOpen() { PENDING(); }
void GMonster::goDead() { PENDING(); }
void GMonster::goDeadEnd() { PENDING(); }
void GMonster::goReborn() { PENDING(); }
void GMonster::goRelive() { PENDING(); }
void GMonster::goFossil() { PENDING(); }
void GMonster::goSwitch(unsigned short) { PENDING(); }
void GMonster::goSkeleton() { PENDING(); }
void GMonster::updateBlood() { PENDING(); }
void GMonster::addBuffer(uint32_t) { PENDING(); }
void GMonster::deleteBuffer(uint32_t) { PENDING(); }
void GMonster::setOwner(const std::string&) { PENDING(); }
void GMonster::setPetLevel(unsigned short) { PENDING(); }
void GMonster::recvSkillHurt(unsigned short, unsigned, unsigned, bool, bool) { PENDING(); }
void GMonster::recvSkillNoHurt(unsigned short) { PENDING(); }
void GMonster::recvSkillEffectStart(unsigned short) { PENDING(); }
void GMonster::recvSkillEffectOver(unsigned short) { PENDING(); }

}  // namespace GCORE
