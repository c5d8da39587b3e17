/*
 * Defines the accessor by which ModelManager hands out the skill model.
 */
#include "model/character/SkillMobileModel.h"

#include "model/ModelManager.h"

namespace GMODEL {

SkillMobileModel* ModelManager::getSkillMobileModel() { return get<SkillMobileModel>(); }

}  // namespace GMODEL
