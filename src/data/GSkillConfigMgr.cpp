/*
 * Turns the delivered skill text into rows and hands them to the look-ups by number and by name. A
 * column pairs a JSON key with a field, and the field's type picks the parser, so "3|12|20" in a
 * list column becomes three numbers.
 */
#include "data/GSkillConfigMgr.h"

namespace GSET {

namespace {

using Row = GSkillConfig;

// Keys match exactly, case included. A key of the text that isn't listed here is ignored.
constexpr Column<Row> columns[] = {
    {"id", into<&Row::id>},
    {"name", into<&Row::name>},
    {"type", into<&Row::type>},
    {"lvMax", into<&Row::lvMax>},
    {"HurtType", into<&Row::HurtType>},
    {"icon", into<&Row::icon>},
    {"mpCost", into<&Row::mpCost>},
    {"coolTime", into<&Row::coolTime>},
    {"Hurt", into<&Row::Hurt>},
    {"controlRange", into<&Row::controlRange>},
    {"AtkHurt", into<&Row::AtkHurt>},
    {"PAtkHurt", into<&Row::PAtkHurt>},
    {"DAtkHurt", into<&Row::DAtkHurt>},
    {"IngoreDef", into<&Row::IngoreDef>},
    {"StillTime", into<&Row::StillTime>},
    {"LvNeed", into<&Row::LvNeed>},
    {"rangeCast", into<&Row::rangeCast>},
    {"deadHurtRatio", into<&Row::deadHurtRatio>},
    {"UndeadHurtRatio", into<&Row::UndeadHurtRatio>},
    {"expNext", into<&Row::expNext>},
    {"castTime", into<&Row::castTime>},
    {"flySpeed", into<&Row::flySpeed>},
    {"effectName", into<&Row::effectName>},
    {"effectName4", into<&Row::effectName4>},
    {"castVoice1", into<&Row::castVoice1>},
    {"castVoice2", into<&Row::castVoice2>},
    {"flyVoice", into<&Row::flyVoice>},
    {"HitVoice", into<&Row::HitVoice>},
    {"privateCfg", into<&Row::privateCfg>},
    {"_note", into<&Row::_note>},
};

}  // namespace

// Replaces the whole table, so pointers from getSkillCfg end here. A broken text leaves the table
// empty.
void GSkillConfigMgr::Read(const char* data, int len) { fill(readRows("cfg_skill.json", data, len, columns)); }

}  // namespace GSET
