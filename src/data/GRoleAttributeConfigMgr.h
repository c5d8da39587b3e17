// What a role of each occupation has at each level: "warrior.json", "magic.json" and "taoist.json".
#pragma once

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

struct GRoleAttributeConfig {
  uint16_t lv = 0;  // as written; what counts is the place in the table
  uint16_t HP = 0, MP = 0;
  Range Defense, PDefense, Attack, PAttack, DAttack;
  uint16_t Hit = 0, Avoid = 0, HeavyBurden = 0, Capacity = 0;
  uint8_t MagicAvoid = 0;
  uint16_t Strength = 0;
  uint16_t AtkSpeed = 0, AtkStiff = 0, CastSpeed = 0, CastStiff = 0, MoveSpeed = 0, RunSpeed = 0;
  uint16_t NextExperience = 0;
  uint16_t HPRegeneration = 0, MPRegeneration = 0, RegenerationRate = 0;
};

class GRoleAttributeConfigGroup {
 public:
  explicit GRoleAttributeConfigGroup(const char* table) : table_(table) {}
  void Read(const char* data, int len);
  /// Levels past the end of the table have its last row, level 0 has the first. Null when there are none.
  const GRoleAttributeConfig* getConfig(unsigned short level) const;

 private:
  const char* table_;
  std::vector<GRoleAttributeConfig> levels_;
};

class GRoleAttributeConfigMgr : public Singleton<GRoleAttributeConfigMgr> {
 public:
  void ReadWarrior(const char* data, int len) { groups_[0].Read(data, len); }
  void ReadMagic(const char* data, int len) { groups_[1].Read(data, len); }
  void ReadTaoist(const char* data, int len) { groups_[2].Read(data, len); }

  const GRoleAttributeConfig* getLvCfg(unsigned char occupation, unsigned short level) const;  // from 1 in that order

  // Milliseconds; 0 before the table has arrived
  unsigned short getAtkSpeed(unsigned char occupation, unsigned short level) const;
  unsigned short getAtkStiff(unsigned char occupation, unsigned short level) const;
  unsigned short getCastSpeed(unsigned char occupation, unsigned short level) const;
  unsigned short getCastStiff(unsigned char occupation, unsigned short level) const;
  unsigned short getMoveSpeed(unsigned char occupation, unsigned short level) const;
  unsigned short getRunSpeed(unsigned char occupation, unsigned short level) const;

 private:
  GRoleAttributeConfigGroup groups_[3] = {GRoleAttributeConfigGroup("warrior.json"),
                                          GRoleAttributeConfigGroup("magic.json"),
                                          GRoleAttributeConfigGroup("taoist.json")};
};

}  // namespace GSET
