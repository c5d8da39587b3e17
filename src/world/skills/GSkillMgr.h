// The skills of the local player.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/Singleton.h"
#include "world/skills/GSkillBase.h"

namespace GCORE {

class GSkillMgr : public Singleton<GSkillMgr> {
 public:
  void loadFromJsonCfg(const std::string& text);
  void addSkill(unsigned short id, unsigned short level, unsigned short exp, unsigned short shortcut);
  void updateSkill(unsigned short id, unsigned short level, unsigned short exp);
  void deleteSkill(unsigned short id);
  void clearAll();

  GSkillBase* getSkill(unsigned short id);  // null: not known; everybody knows the plain attack
  unsigned short getSkillLevel(unsigned short id);
  unsigned short getSkillId(GGAME::SkillKey key) const;  // 0: none
  bool checkSkillCD(unsigned short id);                  // known and ready
  bool checkSkillKey(GGAME::SkillKey key) const;
  /// Those with ids below the plain attack's; pages count from 0.
  void findSkillByPage(std::vector<GSkillBase*>& found, int page, int count);
  std::map<unsigned short, GSkillBase>& all() { return skills_; }

  void castSkillID(unsigned short id);  // as the running interface does, whatever the cool-down
  void castSkillMobile(unsigned short id);
  void castSkill(GGAME::SkillKey key);
  bool isAllowedHere(unsigned short id) const;  // by the map
  bool mapCanCast(unsigned short id) const;     // and if not, the player is told
  /// Why a skill isn't cast. A held key asks in every frame, but is answered once.
  static void refuse(std::string_view textKey);

  unsigned short getAtkSkill(GDirection dir);  // the best blow in that direction
  void armSpecialAttack(unsigned short id) { armed_ = id; }

 private:
  bool knows(unsigned short id) const { return skills_.contains(id); }
  bool takeArmed(unsigned short id);
  bool atkJudgeCharged(unsigned short id, uint32_t buffer, GDirection dir, int reach) const;
  bool atkJudgeSemicircle(GDirection dir) const;

  std::map<unsigned short, GSkillBase> skills_;
  unsigned short armed_ = SKILL_NONE;  // the player has asked for it as the next blow
};

}  // namespace GCORE
