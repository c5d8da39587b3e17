#include "world/actors/hero/GPlayerHost.h"

#include "base/Pending.h"

namespace GCORE {

void GPlayerHost::onEnterMap(GMap*, engine::Node*) { PENDING(); }
void GPlayerHost::onLeaveMap() { PENDING(); }
void GPlayerHost::release() { PENDING(); }
void GPlayerHost::update(float) { PENDING(); }
void GPlayerHost::updateEnd(float) { PENDING(); }
void GPlayerHost::updateDisplay() { PENDING(); }
void GPlayerHost::updateHPMP() { PENDING(); }
auto GPlayerHost::canMove() const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::canAction() const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goMove(GDirection) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goMove(GCell) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goMoveDirect(GCell) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goRun(GDirection) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goMove(GDirection, GDirection, GDirection) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::goRun(GDirection, GDirection, GDirection) -> bool {
  PENDING();
  return {};
}
void GPlayerHost::goTurn(GDirection) { PENDING(); }
void GPlayerHost::setHostPosition(GCell) { PENDING(); }
auto GPlayerHost::isInMapBlock(GCell) const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::cellInSafeArea(GCell) const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::trackClear() -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::trackCellClear() -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::pathTo(GCell) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::isMineCell(GCell) const -> bool {
  PENDING();
  return {};
}
void GPlayerHost::findNearlyMineCell(GCell&) const { PENDING(); }
void GPlayerHost::goAttack(GDirection, unsigned short) { PENDING(); }
void GPlayerHost::goCast(unsigned short) { PENDING(); }
void GPlayerHost::goCast(unsigned short, GDirection) { PENDING(); }
void GPlayerHost::goCast(unsigned short, GCell) { PENDING(); }
void GPlayerHost::goCast(unsigned short, GCell, GRole*) { PENDING(); }
void GPlayerHost::goCastWithoutEffect(unsigned short) { PENDING(); }
void GPlayerHost::goCollect(GDirection) { PENDING(); }
void GPlayerHost::goQuery(GDirection) { PENDING(); }
void GPlayerHost::pickupCurrent(GCell, bool) { PENDING(); }
void GPlayerHost::compareTouchHostCell(bool) { PENDING(); }
void GPlayerHost::compareTouchHostCell(int, int) { PENDING(); }
void GPlayerHost::onMoveRespFromNet(bool, int, int) { PENDING(); }
void GPlayerHost::onAtkRespFromNet(bool, unsigned short) { PENDING(); }
void GPlayerHost::onCastRespFromNet(bool, unsigned short) { PENDING(); }
void GPlayerHost::goCell(GCell, GDirection, bool) { PENDING(); }
void GPlayerHost::goCellReturn(GCell, GCell, GDirection) { PENDING(); }
void GPlayerHost::goTransferTo(unsigned short, unsigned short, unsigned char) { PENDING(); }
void GPlayerHost::goStiff(unsigned short) { PENDING(); }
void GPlayerHost::goDead() { PENDING(); }
void GPlayerHost::goStall(const std::string&, GDirection, unsigned short, unsigned short) { PENDING(); }
void GPlayerHost::goStallStop() { PENDING(); }
auto GPlayerHost::getCarry(int) -> GCarry* {
  PENDING();
  return {};
}
auto GPlayerHost::hasGoods(int, int) -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::getBagWeight() -> int {
  PENDING();
  return {};
}
auto GPlayerHost::getBodyWearWeight() -> int {
  PENDING();
  return {};
}
auto GPlayerHost::getWist() -> int {
  PENDING();
  return {};
}
void GPlayerHost::sortBag() { PENDING(); }
void GPlayerHost::setGold(int64_t) { PENDING(); }
void GPlayerHost::setGem(int64_t) { PENDING(); }
void GPlayerHost::onGoldChangeNotify(int64_t) { PENDING(); }
void GPlayerHost::onGemChangeNotify(int64_t) { PENDING(); }
void GPlayerHost::setAtkMode(unsigned char) { PENDING(); }
void GPlayerHost::changeAtkMode() { PENDING(); }
auto GPlayerHost::forbidChangeAtkMode() const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::forbidStall() const -> bool {
  PENDING();
  return {};
}
auto GPlayerHost::locationCanStall() const -> bool {
  PENDING();
  return {};
}
void GPlayerHost::switchHair() { PENDING(); }
void GPlayerHost::switchFashion() { PENDING(); }
void GPlayerHost::switchPetState() { PENDING(); }
void GPlayerHost::onPetStateNotify(unsigned, unsigned) { PENDING(); }

}  // namespace GCORE
