#include "model/character/PropertyModel.h"

#include "base/Pending.h"

namespace GMODEL {

void PropertyModel::setGoods(int) { PENDING(); }
void PropertyModel::deleteGoods(int) { PENDING(); }
void PropertyModel::setGoodsVisible(int, bool) { PENDING(); }
void PropertyModel::showAllGoods() { PENDING(); }
void PropertyModel::setRoleName(const std::string&) { PENDING(); }
void PropertyModel::onAttrChanged() { PENDING(); }
void PropertyModel::onStateChanged() { PENDING(); }
void PropertyModel::onFashionChanged(bool) { PENDING(); }
void PropertyModel::reloadSkill() { PENDING(); }
void PropertyModel::updateSkillInfo() { PENDING(); }
void PropertyModel::notifyHairChange(int) { PENDING(); }
void PropertyModel::clearChooseState() { PENDING(); }
void PropertyModel::setFashionNudeShow(bool) { PENDING(); }
void PropertyModel::notifyGuildInfoChanged() { PENDING(); }

}  // namespace GMODEL
