// A bar over the player that fills in one minute.
#pragma once

#include "world/effects/GBufferAnimation.h"

namespace CE {

class GBufferProgress : public GBufferAnimation {
 public:
  GBufferProgress(uint32_t bufferId, GCORE::GRole* role, engine::Node* parent, engine::Vec2 position, int timeLimit,
                  int z)
      : GBufferAnimation(bufferId, role, parent, "", "", 10, position, timeLimit, z) {}

  bool update(float dt) override;
};

}  // namespace CE
