#include "model/hud/PanelModel.h"

#include "base/Pending.h"

namespace GMODEL {

void PanelModel::update(float) { PENDING(); }
void PanelModel::openSound(bool) { PENDING(); }
void PanelModel::setHP(int) { PENDING(); }
void PanelModel::setHP(int, int) { PENDING(); }
void PanelModel::setMP(int, int) { PENDING(); }
void PanelModel::setLevel(int) { PENDING(); }
void PanelModel::setExp(unsigned, unsigned) { PENDING(); }
void PanelModel::setMap(GCORE::GMap*) { PENDING(); }
void PanelModel::updateLocation() { PENDING(); }
void PanelModel::updateWeight() { PENDING(); }
void PanelModel::setAtkMode(int) { PENDING(); }
void PanelModel::changeAtkMode() { PENDING(); }
void PanelModel::updatePetPickState() { PENDING(); }
void PanelModel::loadDefaultSkill(unsigned short) { PENDING(); }
void PanelModel::addTopLeftTips(int, const std::string&) { PENDING(); }
void PanelModel::addLeftTips(int, const std::string&) { PENDING(); }
void PanelModel::addRightTips(int, const std::string&) { PENDING(); }
void PanelModel::addGoodsTips(const GCORE::GGoods*) { PENDING(); }
void PanelModel::addCheckMPTips() { PENDING(); }
void PanelModel::addCallMessageString(const std::string&) { PENDING(); }
void PanelModel::setTargetRole(GCORE::GRole*) { PENDING(); }
void PanelModel::setTargetRoleHP(GCORE::GRole*, int, int) { PENDING(); }
void PanelModel::onAscriptionChanged(unsigned short, const std::string&) { PENDING(); }
auto PanelModel::isTarget() const -> bool {
  PENDING();
  return {};
}
auto PanelModel::getTargetCell() const -> GCORE::GCell {
  PENDING();
  return {};
}
void PanelModel::setGoods(int, GCORE::GGoods*) { PENDING(); }
void PanelModel::deleteGoods(int) { PENDING(); }
void PanelModel::useGoods(int) { PENDING(); }
void PanelModel::setGoodsVisible(int, bool) { PENDING(); }
void PanelModel::privateChat(const std::string&) { PENDING(); }
void PanelModel::setRebornInfo(int) { PENDING(); }
void PanelModel::setShutInfo(int) { PENDING(); }
void PanelModel::setGoodsVisibleDelay(int, bool) { PENDING(); }
void PanelModel::onTeamModeChanged(bool) { PENDING(); }

}  // namespace GMODEL
