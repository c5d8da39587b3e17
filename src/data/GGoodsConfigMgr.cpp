/*
 * Loads the goods table and walks it by number. Read() turns the JSON rows into GGoodsConfig
 * objects through the column list, drops those that are no goods and hands the rest to the table
 * base, where getGoods() finds them. Plain columns go to a member of the row, while fighting
 * values go to numbered places in the inherited words array.
 */
#include "data/GGoodsConfigMgr.h"

namespace GSET {

namespace {

using Row = GGoodsConfig;

// The index is a template argument, so the lambda captures nothing and can stand in a constexpr
// list.
template <int index>
constexpr auto word = [](Row& row, std::string_view text) { set(row.words[index], text); };

// One text with two bounds fills two neighbouring places: "atk" with first = 2 sets words[2] to
// the low and words[3] to the high value, so the next free index is 4.
template <int first>
constexpr auto twoWords = [](Row& row, std::string_view text) {
  Range range;
  set(range, text);
  row.words[first] = range.low;
  row.words[first + 1] = range.high;
};

// Places 28 to 36, 39 and 41 to 43 of words have no column here and keep what a new row starts
// with.
constexpr Column<Row> columns[] = {
    {"id", into<&Row::id>},
    {"name", into<&Row::name>},
    {"dispname", into<&Row::dispname>},
    {"type", into<&Row::type>},
    {"note", into<&Row::note>},
    {"noteColor", into<&Row::noteColor>},
    {"script", into<&Row::script>},
    {"loc", into<&Row::loc>},
    {"randAttrId", into<&Row::randAttrId>},
    {"modal", into<&Row::modal>},
    {"effect_mode", into<&Row::effect_mode>},
    {"effect", into<&Row::effect>},
    {"effect_big", into<&Row::effect_big>},
    {"effect_small", into<&Row::effect_small>},
    {"effect_show", into<&Row::effect_show>},
    {"effect_extra", into<&Row::effect_extra>},
    {"modalid", into<&Row::modalid>},
    {"quality", into<&Row::quality>},
    {"cantrade", into<&Row::cantrade>},
    {"cansell", into<&Row::cansell>},
    {"canthrow", into<&Row::canthrow>},
    {"candestroy", into<&Row::candestroy>},
    {"canrepair", into<&Row::canrepair>},
    {"sexneed", into<&Row::sexneed>},
    {"lvneed", into<&Row::lvneed>},
    {"acneed", into<&Row::acneed>},
    {"maneed", into<&Row::maneed>},
    {"scneed", into<&Row::scneed>},
    {"zslvneed", into<&Row::zslvneed>},
    {"weight", into<&Row::weight>},
    {"stacking", into<&Row::stacking>},
    {"bagEffect", into<&Row::bagEffect>},
    {"bodyEffect", into<&Row::bodyEffect>},
    {"itemeffect", into<&Row::itemeffect>},
    {"duration", into<&Row::duration>},
    {"skills", into<&Row::skills>},
    {"buffs", into<&Row::buffs>},
    {"suits", into<&Row::suits>},
    {"autopick", into<&Row::autopick>},
    {"showname", into<&Row::showname>},
    {"usesound", into<&Row::usesound>},
    {"acsound", into<&Row::acsound>},
    {"useOnStall", into<&Row::useOnStall>},

    {"HP", word<0>},
    {"MP", word<1>},
    {"atk", twoWords<2>},
    {"Patk", twoWords<4>},
    {"Datk", twoWords<6>},
    {"Def", twoWords<8>},
    {"Pdef", twoWords<10>},
    {"hit", word<12>},
    {"avoid", word<13>},
    {"strength", word<14>},
    {"crit", word<15>},
    {"anticrit", word<16>},
    {"critValue", word<17>},
    {"atkSpeed", word<18>},
    {"castSpeed", word<19>},
    {"moveSpeed", word<20>},
    {"magicAvoid", word<21>},
    {"pRestore", word<22>},
    {"pResistance", word<23>},
    {"fResistance", word<24>},
    {"capacity", word<25>},
    {"heavyBurden", word<26>},
    {"lucky", word<27>},
    {"suck", word<37>},
    {"anti", word<38>},
    {"paralysis", word<40>},
    {"aggress", word<44>},
    {"reduce", word<45>},
    {"phreduce", word<46>},
    {"magreduce", word<47>},
    {"ignore", word<48>},
    {"huburst", word<49>},
    {"moburst", word<50>},
    {"resurrection", word<51>},
    {"bodypro", word<52>},
    {"hpper", word<53>},
    {"mpper", word<54>},
};

}  // namespace

void GGoodsConfigMgr::Read(const char* data, int len) {
  auto goods = readRows("cfg_goods.json", data, len, columns);
  // Must come before fill(), or rows without a modal could be found as goods.
  std::erase_if(goods, [](const Row& row) { return row.modal.empty(); });  // notes between the goods
  fill(std::move(goods), Repeated::Last);
}

void GGoodsConfigMgr::enumGoodsConfig(const std::function<void(const GGoodsConfig*)>& fn) const {
  // Ends at 65534, so the cast to 16 bits loses nothing; fn has to cope with null.
  for (int id = 0; id < idCount; ++id) fn(getGoods(static_cast<unsigned short>(id)));
}

}  // namespace GSET
