// The player's tasks.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GMODEL {

class TaskModel {
 public:
  void update(float dt);
  void onTask(const std::string& text);  // the scripts bring the server's list
  void clearTrack();
};

}  // namespace GMODEL
