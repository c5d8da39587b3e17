// The monster table, "cfg_monster.json".
#pragma once

#include <array>

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

struct GMonsterConfig {
  uint16_t id = 0;
  std::string name, dispname;
  uint16_t lv = 0;
  // With 16 bits the longest time is 65535, a little over 65 seconds.
  uint16_t atkSpeed = 0, moveSpeed = 0, hitSpeed = 0, idleSpeed = 0;  // milliseconds, as the next
  uint16_t appearSpeed = 0, fadeSpeed = 0, deadSpeed = 0, rebornSpeed = 0;
  // Unlike the 16-bit lv, it can go past 65535.
  uint32_t hpMax = 0;
  Range atk, def, pdef;
  uint8_t detype = 0;  // 1: behaves like an NPC, 9: may be ignored
  uint8_t hurtType = 0;
  uint16_t atkInterval = 0, moveInterval = 0;
  std::string modal, followeffect, deadEffect;
  uint16_t HPRegeneration = 0, MPRegeneration = 0, RegenerationRate = 0;
  uint16_t bloodHeight = 0;  // of the strip above it
  uint8_t god = 0;           // not 0: invulnerable
  uint8_t nameColor = 0;
  // Slot n comes from the column "voice-n", with n from 0 to 5.
  std::array<std::string, 6> voice;
};

// The rows and both searches, by number and by name, come from Table; Read() fills it and the
// getters add a fallback for a miss. Strings are returned by reference, so copy one that must
// outlast a further Read().
class GMonsterConfigMgr : public Table<GMonsterConfig>, public Singleton<GMonsterConfigMgr> {
 public:
  void Read(const char* data, int len);

  const GMonsterConfig* getMonsterConfig(unsigned short id) const { return find(id); }
  const GMonsterConfig* getMonsterConfig(const std::string& name) const { return find(name); }

  // "" and 0 when there is no such monster
  const std::string& getMonsterModalName(unsigned short id) const { return orEmpty(find(id)).modal; }
  const std::string& getMonsterModalName(const std::string& name) const { return orEmpty(find(name)).modal; }
  const std::string& getMonsterFollowEffectName(unsigned short id) const { return orEmpty(find(id)).followeffect; }
  const std::string& getMonsterFollowEffectName(const std::string& name) const {
    return orEmpty(find(name)).followeffect;
  }
  // An unknown name gives 0, the id's default, so use getMonsterConfig() where a miss must be told
  // from a row numbered 0.
  unsigned short getMonsterID(const std::string& name) const { return orEmpty(find(name)).id; }
};

}  // namespace GSET
