// The skills of the local player.
#pragma once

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
  void findSkillByPage(std::vector<GSkillBase*>& found, int page, int count);

  void castSkillID(unsigned short id);
  void castSkillMobile(unsigned short id);
  void castSkill(GGAME::SkillKey key);
  bool mapCanCast(unsigned short id) const;
  unsigned short getAtkSkill(GDirection dir);  // the best blow in that direction
};

}  // namespace GCORE
