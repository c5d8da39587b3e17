// A bar over the player that fills in one minute.
#pragma once

#include "world/effects/GBufferAnimation.h"

namespace CE {

class GBufferProgress : public GBufferAnimation {
 public:
  GBufferProgress(uint32_t bufferId, GCORE::GRole* role, engine::Node* parent, engine::Vec2 position, int timeLimit,
                  int z);

  bool update(float dt) override;
  void recvAttack() override {}  // the minute goes on

 private:
  void fill(float width);

  engine::Sprite* bar_ = nullptr;  // null without its pictures
  engine::Rect full_;
};

}  // namespace CE
