// The skill table, "cfg_skill.json".
#pragma once

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

/// The lists hold a value for each skill level, the last one also for all levels above.
struct GSkillConfig {
  uint16_t id = 0;
  std::string name;
  uint16_t type = 0, lvMax = 0, HurtType = 0, icon = 0;
  Numbers mpCost, coolTime, Hurt, controlRange;
  Numbers AtkHurt, PAtkHurt, DAtkHurt;
  Numbers IngoreDef, StillTime, LvNeed, rangeCast;
  Numbers deadHurtRatio, UndeadHurtRatio, expNext;
  uint16_t castTime = 0, flySpeed = 0;
  std::string effectName, effectName4;  // the second from level 4 on
  std::string castVoice1, castVoice2, flyVoice, HitVoice;
  std::string privateCfg, _note;
};

class GSkillConfigMgr : public Table<GSkillConfig>, public Singleton<GSkillConfigMgr> {
 public:
  void Read(const char* data, int len);

  const GSkillConfig* getSkillCfg(unsigned short id) const { return find(id); }
  const GSkillConfig* getSkillCfg(const std::string& name) const { return find(name); }

  // "" and 0 when there is no such skill
  const std::string& getSkillEffectName(unsigned short id) const { return orEmpty(find(id)).effectName; }
  const std::string& getSkillEffectName4(unsigned short id) const { return orEmpty(find(id)).effectName4; }
  const std::string& getSkillEffectName(unsigned short id, int level) const {
    return level < 4 ? getSkillEffectName(id) : getSkillEffectName4(id);
  }
  unsigned short getSkillFlySpeed(unsigned short id) const { return orEmpty(find(id)).flySpeed; }
};

}  // namespace GSET
