/*
 * Task entry points that consist of PENDING() alone and keep no state.
 */
#include "model/hud/TaskModel.h"

#include "base/Pending.h"

namespace GMODEL {

void TaskModel::update(float) { PENDING(); }
void TaskModel::onTask(const std::string&) { PENDING(); }
void TaskModel::clearTrack() { PENDING(); }

}  // namespace GMODEL
