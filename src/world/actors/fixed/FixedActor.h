// What the server puts on a cell to stay there: NPCs, goods, traps and doors.
#pragma once

#include "engine/base/ref.h"
#include "engine/scene/sprite.h"
#include "world/actors/GRole.h"

namespace GCORE {

class FixedActor : public GRole {
 public:
  explicit FixedActor(unsigned short id) : id_(id) {}

  unsigned short getID() const override { return id_; }
  virtual void onEnterMap(GMap* map) = 0;  // shows it and takes its cell, until onLeaveMap()
  virtual void update(float /*dt*/) {}

 protected:
  engine::Vec2 point() const;  // of its cell, on the object layer
  static void show(engine::Node* node, int z);
  /// Takes these nodes off the layer and forgets them.
  static void remove(auto&... nodes) { ((nodes ? nodes->removeFromParent() : void(), nodes = nullptr), ...); }

 private:
  const unsigned short id_;
};

}  // namespace GCORE
