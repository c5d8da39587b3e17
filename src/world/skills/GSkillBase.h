// A skill that the local player knows.
#pragma once

#include <cstdint>
#include <optional>

#include "base/GCell.h"
#include "world/skills/SkillId.h"
#include "world/skills/SkillRules.h"

namespace GCORE {

class GRole;

class GSkillBase {
 public:
  GSkillBase(const SkillRule& rule, unsigned short level, unsigned short exp)
      : id(rule.id), level(level), exp(exp), rule_(rule) {}

  void castSkill();        // at what the mouse points to
  void castSkillMobile();  // at the touched target, or at one that it finds
  /// For the assistant: at that enemy, or as the running interface does. Nobody is told why it isn't cast.
  void castQuietly(GRole* enemy = nullptr);

  bool canHangUp() const { return is(SkillRule::HangUp); }
  bool isBufferSkill() const { return is(SkillRule::Buffer); }
  bool isLockableSkill() const;
  bool isTrackSkill() const { return is(SkillRule::Track); }
  bool canCastSelf() const { return !is(SkillRule::NotSelf); }

  bool isHostReady() const;  // it may begin now
  bool checkMP() const;
  bool skillOnCD() const;
  int getCoolTime() const;  // ms
  bool outOfSkillRange(GCell cell) const;
  bool forbidCast(GCell cell) const;  // a place where it may not be cast; the player is told why
  bool hasEnemyBeside() const;        // by touch: one whom a blow reaches without a step

  /// Of the slay: the server says that the next blow is one.
  void setHitSlay(bool armed) { hitSlay_ = armed; }
  bool getHitSlay() const { return hitSlay_; }

  const unsigned short id;
  unsigned short level, exp;
  GGAME::SkillKey key = GGAME::SkillKeyNone;

 private:
  struct Aim {
    GCell cell;
    GRole* role = nullptr;
  };

  bool is(SkillRule::Trait trait) const { return rule_.traits & trait; }
  bool isAimed() const { return rule_.kind >= SkillKind::Direction; }
  bool mayBegin();
  bool checkMpAndNoTip();
  bool release(Aim aim);
  void castSuccess();
  void armNextBlow() const;

  bool isMeantFor(const GRole& role) const;
  Aim aimByMouse() const;
  GRole* lockedRole() const;
  std::optional<Aim> aimByTouch() const;
  GRole* touchedRole() const;  // null also if it isn't meant for that one
  // Where to, or CellNull. None: that is too far away, and the player was told.
  std::optional<GCell> getTargetCell() const;
  GCell findTargetCell() const;
  std::optional<GCell> inRangeOrTell(GCell cell) const;
  GRole* findEnemy() const;  // whom a blow is meant for, or null
  void castAtkMobile();
  void actAtk() const;

  const SkillRule& rule_;
  std::optional<int64_t> lastCast_;
  bool hitSlay_ = false;
  bool quiet_ = false;
};

}  // namespace GCORE
