#include "model/map/EnterMapModel.h"

#include "base/Pending.h"

namespace GMODEL {

void EnterMapModel::onEnterMap(GCORE::GMap*) { PENDING(); }
void EnterMapModel::onLeaveMap() { PENDING(); }

}  // namespace GMODEL
