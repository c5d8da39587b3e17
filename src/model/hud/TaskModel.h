// The player's tasks.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GMODEL {

class TaskModel {
 public:
  void onTask(const std::string& /*text*/) { PENDING(); }  // the scripts bring the server's list
};

}  // namespace GMODEL
