/*
 * Reads one table of levels per occupation and looks up a role's values in it. A getter such as
 * getAtkSpeed() goes through getLvCfg(), which picks the group for the occupation and lets
 * getConfig() pick the row for the level. valueOf() then takes one member out of that row.
 */
#include "data/GRoleAttributeConfigMgr.h"

#include <algorithm>

namespace GSET {

namespace {

using Row = GRoleAttributeConfig;

constexpr Column<Row> columns[] = {
    {"lv", into<&Row::lv>},
    {"HP", into<&Row::HP>},
    {"MP", into<&Row::MP>},
    {"Defense", into<&Row::Defense>},
    {"PDefense", into<&Row::PDefense>},
    {"Attack", into<&Row::Attack>},
    {"PAttack", into<&Row::PAttack>},
    {"DAttack", into<&Row::DAttack>},
    {"Hit", into<&Row::Hit>},
    {"Avoid", into<&Row::Avoid>},
    {"HeavyBurden", into<&Row::HeavyBurden>},
    {"Capacity", into<&Row::Capacity>},
    {"MagicAvoid", into<&Row::MagicAvoid>},
    {"Strength", into<&Row::Strength>},
    {"AtkSpeed", into<&Row::AtkSpeed>},
    {"AtkStiff", into<&Row::AtkStiff>},
    {"CastSpeed", into<&Row::CastSpeed>},
    {"CastStiff", into<&Row::CastStiff>},
    {"MoveSpeed", into<&Row::MoveSpeed>},
    {"RunSpeed", into<&Row::RunSpeed>},
    {"NextExperience", into<&Row::NextExperience>},
    {"HPRegeneration", into<&Row::HPRegeneration>},
    {"MPRegeneration", into<&Row::MPRegeneration>},
    {"RegenerationRate", into<&Row::RegenerationRate>},
};

// The member is a template argument, so one function serves the six getters; null, meaning an
// empty table, becomes 0.
template <auto field>
uint16_t valueOf(const Row* row) {
  return row ? row->*field : 0;
}

}  // namespace

// Replaces the old rows, so pointers from getConfig() must not be kept across it.
void GRoleAttributeConfigGroup::Read(const char* data, int len) { levels_ = readRows(table_, data, len, columns); }

const GRoleAttributeConfig* GRoleAttributeConfigGroup::getConfig(unsigned short level) const {
  // Has to come first: with no rows the upper bound below would be 0, less than the lower bound 1,
  // which std::clamp doesn't permit.
  if (levels_.empty()) return nullptr;
  // With 40 rows, level 0 becomes 1 and takes index 0, and level 50 becomes 40 and takes index 39.
  return &levels_[std::clamp<size_t>(level, 1, levels_.size()) - 1];
}

const GRoleAttributeConfig* GRoleAttributeConfigMgr::getLvCfg(unsigned char occupation, unsigned short level) const {
  const bool known = occupation >= 1 && occupation <= 3;
  if (!known) engine::log("Recv unknown occupation %d\n", occupation);
  // Occupation 3 takes groups_[2]; an unknown one, such as 0 or 4, falls back to groups_[0], the
  // warrior.
  return groups_[known ? occupation - 1 : 0].getConfig(level);
}

unsigned short GRoleAttributeConfigMgr::getAtkSpeed(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::AtkSpeed>(getLvCfg(occupation, level));
}
unsigned short GRoleAttributeConfigMgr::getAtkStiff(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::AtkStiff>(getLvCfg(occupation, level));
}
unsigned short GRoleAttributeConfigMgr::getCastSpeed(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::CastSpeed>(getLvCfg(occupation, level));
}
unsigned short GRoleAttributeConfigMgr::getCastStiff(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::CastStiff>(getLvCfg(occupation, level));
}
unsigned short GRoleAttributeConfigMgr::getMoveSpeed(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::MoveSpeed>(getLvCfg(occupation, level));
}
unsigned short GRoleAttributeConfigMgr::getRunSpeed(unsigned char occupation, unsigned short level) const {
  return valueOf<&Row::RunSpeed>(getLvCfg(occupation, level));
}

}  // namespace GSET
