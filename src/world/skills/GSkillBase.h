// A skill that the local player knows.
#pragma once

#include <cstdint>

#include "base/GCell.h"
#include "world/skills/SkillId.h"

namespace GCORE {

class GSkillBase {
 public:
  virtual ~GSkillBase() = default;

  bool canHangUp() const;
  bool isBufferSkill() const;
  bool isLockableSkill() const;
  bool isTrackSkill() const;
  bool checkMP() const;
  bool skillOnCD() const;
  bool outOfSkillRange(GCell cell) const;
  void setHitSlay(bool armed);  // of the slay: the server says that the next blow is one

  unsigned short id = 0, level = 0, exp = 0;
  GGAME::SkillKey key = GGAME::SkillKeyNone;
};

}  // namespace GCORE
