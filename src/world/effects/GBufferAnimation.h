// Shows a lasting effect on a role, and flinches when the role is hit.
#pragma once

#include <cstdint>

#include "world/effects/GSkillAnimation.h"

namespace CE {

class GBufferAnimation : public GSkillAnimation {
 public:
  GBufferAnimation(uint32_t bufferId, GCORE::GRole* role, engine::Node* parent, const std::string& effectName,
                   const std::string& prefix, int framesPerSecond, engine::Vec2 position, int timeLimit, int z)
      : GSkillAnimation(role, parent, effectName, prefix, framesPerSecond, position, timeLimit, z),
        bufferId(bufferId) {}

  bool update(float dt) override;  // never ends
  virtual void recvAttack();

  const uint32_t bufferId;
};

}  // namespace CE
