/*
 * Pairs each sample file with the manager method that reads it and with a question that only the
 * sample's content answers rightly. A caller goes through sampleTables(), gives a file's bytes to
 * read() and then asks answers(). Both reach the same manager through getInstance(), so what was
 * read stays there for later callers too.
 */
#include "support/SampleTables.h"

#include "base/DFAMgr.h"
#include "data/AreaConfigMgr.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GLBufferMgr.h"
#include "data/GMonsterConfigMgr.h"
#include "data/GPropertyConfigMgr.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "data/GShopGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "data/MiniMapMgr.h"
#include "data/ServerConfigMgr.h"
#include "data/StallCellConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "data/SuitConfigMgr.h"

using namespace GSET;

namespace {

// Makes a plain function out of a manager and its reading method, to fit the read pointer of
// SampleTable. The method is a template argument because such a pointer has no room to carry it
// along. A lambda without captures converts to the same type, as in the first entry below.
template <class Manager, auto read>
void into(const char* data, int len) {
  (Manager::getInstance()->*read)(data, len);
}

// Used for three tables: the area outside guild wars, the safe area and the display name of the
// map. Moving it means checking all three sample files.
const GCORE::GCell gate{32, 17};

// The expected values repeat what the sample files say, so a change there needs one here. Several
// questions dereference what they look up without a check, so they may only be asked after their
// own table has been read. File names are relative to the config folder; the last entry climbs out
// of it.
const SampleTable tables[] = {
    {"cfg_const_string.json", [](const char* data, int len) { StringConfigMgr::getInstance()->read(data, len); },
     [] { return GSET::text("warrior") == "Warrior"; }},
    {"cfg_goods.json", into<GGoodsConfigMgr, &GGoodsConfigMgr::Read>,
     [] {
       auto* goods = GGoodsConfigMgr::getInstance();
       // Goes from name to number and from number to entry. The order matters: goods 1002 are
       // dereferenced only once the name has led to that number. words[3] is the fourth word, so
       // the list needs at least four.
       return goods->getGoodsId("Moon Sabre") == 1002 && goods->getGoods(1002)->words[3] == 46 &&
              goods->getGoodsModal(10) == "potion.red";
     }},
    {"cfg_monster.json", into<GMonsterConfigMgr, &GMonsterConfigMgr::Read>,
     [] { return GMonsterConfigMgr::getInstance()->getMonsterModalName("Clay Soldier") == "clay"; }},
    {"cfg_nonguildwararea.json", into<GNGWarAreaConfigMgr, &GNGWarAreaConfigMgr::Read>,
     [] { return GNGWarAreaConfigMgr::getInstance()->inArea("Cloud Pass", gate); }},
    {"cfg_safearea.json", into<GSafeAreaConfigMgr, &GSafeAreaConfigMgr::Read>,
     [] { return GSafeAreaConfigMgr::getInstance()->inArea("Cloud Pass", gate); }},
    {"cfg_mining_area.json", into<GMiningAreaConfigMgr, &GMiningAreaConfigMgr::Read>,
     [] {
       return GMiningAreaConfigMgr::getInstance()->inArea("Cloud Pass", {47, 35});
     }},
    {"cfg_qrnarea.json", into<GQRNAreaConfigMgr, &GQRNAreaConfigMgr::Read>,
     [] {
       return GQRNAreaConfigMgr::getInstance()->inArea("Grey Keep", {23, 15});
     }},
    {"cfg_skill.json", into<GSkillConfigMgr, &GSkillConfigMgr::Read>,
     [] {
       // Compares the whole list of costs at once, not just the one for the first level.
       return GSkillConfigMgr::getInstance()->getSkillCfg("Fireball")->mpCost == Numbers{3, 4, 5, 6};
     }},
    {"MiniMap.txt", into<MiniMapMgr, &MiniMapMgr::read>,
     [] { return MiniMapMgr::getInstance()->pictures().at("pass") == "publicUI/minimap/mmap_0000.png"; }},
    {"role/magic.json", into<GRoleAttributeConfigMgr, &GRoleAttributeConfigMgr::ReadMagic>,
     [] { return GRoleAttributeConfigMgr::getInstance()->getLvCfg(2, 3)->HP == 103; }},
    {"role/taoist.json", into<GRoleAttributeConfigMgr, &GRoleAttributeConfigMgr::ReadTaoist>,
     [] { return GRoleAttributeConfigMgr::getInstance()->getRunSpeed(3, 1) == 600; }},
    {"role/warrior.json", into<GRoleAttributeConfigMgr, &GRoleAttributeConfigMgr::ReadWarrior>,
     [] { return GRoleAttributeConfigMgr::getInstance()->getLvCfg(1, 60)->HP == 1900; }},
    {"cfg_shop.json", into<GShopGoodsConfigMgr, &GShopGoodsConfigMgr::Read>,
     [] { return GShopGoodsConfigMgr::getInstance()->getShopGoods(5, 0)->goodsId == 1002; }},
    {"cfg_mapname_mapping.json", into<MapNameMappingConfigMgr, &MapNameMappingConfigMgr::Read>,
     [] {
       std::string name;
       // The answer comes back through the last argument. The string is new for each question, so
       // if nothing is written into it, the comparison fails.
       MapNameMappingConfigMgr::getInstance()->findMapDisplayName("Cloud Pass", gate, name);
       return name == "North Gate";
     }},
    {"cfg_map.json", into<MapConfigMgr, &MapConfigMgr::Read>,
     [] { return MapConfigMgr::getInstance()->skillForbid(29, "Training Yard"); }},
    {"cfg_suit.json", into<SuitConfigMgr, &SuitConfigMgr::Read>,
     [] { return SuitConfigMgr::getInstance()->getSuit("Jade Ring")->goodsNames.front() == "Moon Sabre"; }},
    {"cfg_lbuffer.json", into<GLBufferMgr, &GLBufferMgr::Read>,
     [] { return GLBufferMgr::getInstance()->getLBuffer(1)->name == "lantern"; }},
    {"cfg_stallcell.json", into<StallCellConfigMgr, &StallCellConfigMgr::Read>,
     [] { return StallCellConfigMgr::getInstance()->getGemPrice(1, 3) == 40; }},
    {"cfg_property.json", into<GPropertyConfigMgr, &GPropertyConfigMgr::Read>,
     [] { return GPropertyConfigMgr::getInstance()->names().back() == "Spirit"; }},
    {"cfg_sensitive.json", into<DFAMgr, &DFAMgr::read>,
     [] { return DFAMgr::getInstance()->hasSensitiveWords("a badword"); }},
    {"../world.json", into<ServerConfigMgr, &ServerConfigMgr::Read>,
     [] { return ServerConfigMgr::getInstance()->sectionNames().front() == "Cloud Pass"; }},
};

}  // namespace

// A view of the constant array above, not a copy; it stays valid as long as the program runs.
std::span<const SampleTable> sampleTables() { return tables; }
