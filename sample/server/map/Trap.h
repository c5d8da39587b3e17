// A skill's effect that stays on a cell: a wall of fire, the glow of a passage.
#pragma once

#include "sample/server/hero/Hero.h"

namespace sample {

class Trap : public Thing {
 public:
  explicit Trap(int skill, int level = 1) : skill(skill), level(level) {}

  void showTo(Hero& hero) const override {
    hero.tell(Message(ServerMsgId::TrapEnter).u16(id).u16(skill).cell(cell).u16(level));
  }
  Message leaving() const override { return Message(ServerMsgId::TrapLeave).u16(id); }

  const int skill, level;
};

}  // namespace sample
