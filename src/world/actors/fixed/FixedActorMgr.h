// What the managers of NPCs, goods, traps and doors have in common.
#pragma once

#include "world/actors/ActorTable.h"
#include "world/actors/fixed/FixedActor.h"

namespace GCORE {

class FixedActorMgr {
 public:
  void update(float dt);
  void updateHostMove();
  void onLeaveMap();

 protected:
  // All texts are for the log.
  FixedActorMgr(const char* owner, const char* idName) : actors_(owner, idName) {}
  void enter(std::unique_ptr<FixedActor> actor, GCell cell, const char* operation);  // in place of one with its id
  void exit(unsigned short id, const char* operation);

  ActorTable<FixedActor> actors_;

 private:
  void remove(unsigned short id);
};

}  // namespace GCORE
