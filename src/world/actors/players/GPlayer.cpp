#include "world/actors/players/GPlayer.h"

#include "base/Pending.h"

namespace GCORE {

void GPlayer::setRoleName(const std::string& name) {
  roleName_ = name;
  PENDING();
}
void GPlayer::setGuildName(const std::string&) { PENDING(); }
void GPlayer::setStallName(const std::string&) { PENDING(); }
void GPlayer::setOfficial(uint8_t) { PENDING(); }
void GPlayer::setTransmigration(uint8_t) { PENDING(); }
void GPlayer::setGodLevel(uint8_t) { PENDING(); }
void GPlayer::setDashenmoLv(uint8_t) { PENDING(); }
void GPlayer::setXiaoshenmoLv(uint8_t) { PENDING(); }
void GPlayer::setXiantianLv(uint8_t) { PENDING(); }
void GPlayer::setXuelongLv(uint8_t) { PENDING(); }
void GPlayer::setKiller(uint16_t) { PENDING(); }
void GPlayer::setDeader(uint16_t) { PENDING(); }
void GPlayer::setPKVal(uint16_t) { PENDING(); }
void GPlayer::setGreyVal(uint8_t) { PENDING(); }
void GPlayer::setAutoUpdateDisplay(bool) { PENDING(); }
void GPlayer::updateNameColor() { PENDING(); }
void GPlayer::say(const std::string&) { PENDING(); }
void GPlayer::updateWeapeon() { PENDING(); }
void GPlayer::updateArmor() { PENDING(); }
void GPlayer::updateHair() { PENDING(); }
void GPlayer::setHair(int) { PENDING(); }
void GPlayer::setFashion(int) { PENDING(); }
void GPlayer::initBuffers(uint32_t) { PENDING(); }
void GPlayer::addBuffer(uint32_t) { PENDING(); }
void GPlayer::deleteBuffer(uint32_t) { PENDING(); }
void GPlayer::updateBuffers() { PENDING(); }
void GPlayer::setStartLBuffers(const std::vector<uint8_t>&) { PENDING(); }
void GPlayer::addLBuffer(uint8_t) { PENDING(); }
void GPlayer::deleteLBuffer(uint8_t) { PENDING(); }
void GPlayer::updateLBuffer() { PENDING(); }
void GPlayer::clearLBuffer() { PENDING(); }
auto GPlayer::isBusinessMan() const -> bool {
  PENDING();
  return {};
}
void GPlayer::onEnterMap(GMap*, engine::Node*) { PENDING(); }
void GPlayer::onLeaveMap() { PENDING(); }
void GPlayer::onActivePlayer() { PENDING(); }
auto GPlayer::isHide() const -> bool {
  PENDING();
  return {};
}
auto GPlayer::inWarArea() const -> bool {
  PENDING();
  return {};
}
auto GPlayer::inSafeArea() const -> bool {
  PENDING();
  return {};
}
auto GPlayer::inQRNArea() const -> bool {
  PENDING();
  return {};
}
auto GPlayer::inMiningArea() const -> bool {
  PENDING();
  return {};
}
void GPlayer::update(float) { PENDING(); }
void GPlayer::update_by_host(float) { PENDING(); }
void GPlayer::goCollect(GDirection) { PENDING(); }
void GPlayer::goAttack(GDirection, unsigned short, unsigned short) { PENDING(); }
void GPlayer::goCast(unsigned short, unsigned short) { PENDING(); }
void GPlayer::goCast(unsigned short, GDirection, unsigned short) { PENDING(); }
void GPlayer::goCast(unsigned short, GCell, unsigned short) { PENDING(); }
void GPlayer::recvSkillHurt(unsigned short, unsigned, unsigned, bool, bool) { PENDING(); }
void GPlayer::recvAegisProtected(unsigned short) { PENDING(); }
void GPlayer::recvSkillNoHurt(unsigned short) { PENDING(); }
void GPlayer::recvSkillEffectStart(unsigned short) { PENDING(); }
void GPlayer::recvSkillEffectOver(unsigned short) { PENDING(); }
void GPlayer::onLevelChange(int) { PENDING(); }
void GPlayer::setDirection(GDirection) { PENDING(); }
void GPlayer::setHighlight(bool) { PENDING(); }
void GPlayer::resetZOrder(GCell, int) { PENDING(); }
auto GPlayer::bodySprite() const -> engine::Sprite* {
  PENDING();
  return {};
}
auto GPlayer::objLayer() const -> engine::Node* {
  PENDING();
  return {};
}
void GPlayer::placeFigure(engine::Vec2) { PENDING(); }
void GPlayer::layDown() { PENDING(); }
void GPlayer::playPushEffect() { PENDING(); }
void GPlayer::showStall(const std::string&) { PENDING(); }
void GPlayer::hideStall() { PENDING(); }
auto GPlayer::shownLBuffers() const -> std::vector<uint8_t> {
  PENDING();
  return {};
}

}  // namespace GCORE
