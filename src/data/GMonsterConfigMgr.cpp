/*
 * Loads the monster rows from JSON into the table base, from which the getters of the class pick
 * them by id or name. The column list decides which key goes to which member. The six voices share
 * one template that writes to an array slot.
 */
#include "data/GMonsterConfigMgr.h"

namespace GSET {

namespace {

using Row = GMonsterConfig;

// Assigning the view to a std::string copies its characters, so the row doesn't depend on the JSON
// buffer. index must stay below 6, the size of the array, as operator[] need not check it.
template <int index>
constexpr auto voice = [](Row& row, std::string_view text) { row.voice[index] = text; };

constexpr Column<Row> columns[] = {
    {"id", into<&Row::id>},
    {"name", into<&Row::name>},
    {"dispname", into<&Row::dispname>},
    {"lv", into<&Row::lv>},
    {"atkSpeed", into<&Row::atkSpeed>},
    {"moveSpeed", into<&Row::moveSpeed>},
    {"hitSpeed", into<&Row::hitSpeed>},
    {"idleSpeed", into<&Row::idleSpeed>},
    {"appearSpeed", into<&Row::appearSpeed>},
    {"fadeSpeed", into<&Row::fadeSpeed>},
    {"deadSpeed", into<&Row::deadSpeed>},
    {"rebornSpeed", into<&Row::rebornSpeed>},
    {"hpMax", into<&Row::hpMax>},
    {"atk", into<&Row::atk>},
    {"def", into<&Row::def>},
    {"pdef", into<&Row::pdef>},
    {"detype", into<&Row::detype>},
    {"hurtType", into<&Row::hurtType>},
    {"atkInterval", into<&Row::atkInterval>},
    {"moveInterval", into<&Row::moveInterval>},
    {"modal", into<&Row::modal>},
    {"followeffect", into<&Row::followeffect>},
    {"deadEffect", into<&Row::deadEffect>},
    {"HPRegeneration", into<&Row::HPRegeneration>},
    {"MPRegeneration", into<&Row::MPRegeneration>},
    {"RegenerationRate", into<&Row::RegenerationRate>},
    {"bloodHeight", into<&Row::bloodHeight>},
    {"god", into<&Row::god>},
    {"nameColor", into<&Row::nameColor>},
    {"voice-0", voice<0>},
    {"voice-1", voice<1>},
    {"voice-2", voice<2>},
    {"voice-3", voice<3>},
    {"voice-4", voice<4>},
    {"voice-5", voice<5>},
};

}  // namespace

void GMonsterConfigMgr::Read(const char* data, int len) { fill(readRows("cfg_monster.json", data, len, columns)); }

}  // namespace GSET
