// A skill on its way from a role to another role or to a cell.
#pragma once

#include <functional>
#include <string>

#include "base/GCell.h"
#include "engine/base/types.h"

namespace GCORE {
class GRole;
}

namespace CE {

/// Its owner updates it each frame and deletes it when that answers true.
class GSkillMissileAnimation {
 public:
  GSkillMissileAnimation(int flySpeed, engine::Node* parent, const std::string& effectName, const std::string& prefix,
                         int framesPerSecond, GCORE::GRole* source, GCORE::GRole* target, int flightTime, int z);
  GSkillMissileAnimation(int flySpeed, engine::Node* parent, const std::string& effectName, const std::string& prefix,
                         int framesPerSecond, GCORE::GRole* source, GCORE::GCell target, int z);
  ~GSkillMissileAnimation();

  bool update(float dt);
  void updateHostMove();

  int framesPerDirection = 6;
  std::function<void(GSkillMissileAnimation*)> onFinish;
};

}  // namespace CE
