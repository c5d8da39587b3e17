// All delivered tables: those of the sample world answer, and broken ones do no harm.
#include <gtest/gtest.h>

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
#include "engine/io/json.h"
#include "sample/pack/Pack.h"
#include "support/LogLines.h"

using namespace GSET;

namespace {

template <class Manager, auto read>
void into(const char* data, int len) {
  (Manager::getInstance()->*read)(data, len);
}

struct Reader {
  const char* file;
  void (*read)(const char* data, int len);
  std::function<bool()> answers;  // as the sample table says
};

const GCORE::GCell gate{32, 17};

const Reader readers[] = {
    {"cfg_const_string.json", [](const char* data, int len) { StringConfigMgr::getInstance()->read(data, len); },
     [] { return GSET::text("warrior") == "Warrior"; }},
    {"cfg_goods.json", into<GGoodsConfigMgr, &GGoodsConfigMgr::Read>,
     [] {
       auto* goods = GGoodsConfigMgr::getInstance();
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
       return GQRNAreaConfigMgr::getInstance()->inArea("Cloud Pass", {32, 10});
     }},
    {"cfg_skill.json", into<GSkillConfigMgr, &GSkillConfigMgr::Read>,
     [] {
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
     [] { return GPropertyConfigMgr::getInstance()->names().back() == "Luck"; }},
    {"../world.json", into<ServerConfigMgr, &ServerConfigMgr::Read>,
     [] { return ServerConfigMgr::getInstance()->sectionNames().front() == "Cloud Pass"; }},
};

std::string delivered(const Reader& reader) {
  const std::string text = pack::readFile(SAMPLE_DATA "config/" + std::string(reader.file));
  return reader.file == std::string("../world.json") ? engine::Json(text).value("servers", engine::Json()).print()
                                                     : text;
}

void feed(const Reader& reader, const std::string& text) {
  // a buffer of its own, so that reading past its end is seen
  const std::vector<char> bytes(text.begin(), text.end());
  reader.read(bytes.data(), int(bytes.size()));
}

std::string replaced(std::string text, const std::string& word, const std::string& by) {
  for (size_t at = 0; (at = text.find(word, at)) != text.npos; at += by.size()) text.replace(at, word.size(), by);
  return text;
}

}  // namespace

TEST(Tables, OfTheSampleWorldAnswerEveryLookUp) {
  for (auto& reader : readers) feed(reader, delivered(reader));
  for (auto& reader : readers) EXPECT_TRUE(reader.answers()) << reader.file;
}

TEST(Tables, SurviveWhateverIsDelivered) {
  const LogLines log;
  for (auto& reader : readers) {
    const std::string whole = delivered(reader);
    ASSERT_FALSE(whole.empty()) << reader.file;
    for (size_t length = 0; length < whole.size(); length += 1 + whole.size() / 150)
      feed(reader, whole.substr(0, length));
    const std::string others[] = {
        replaced(whole, "\": \"", "\": 7, \"x\": \""),     // numbers in place of texts, and members that nobody knows
        replaced(whole, "\"id\": \"", "\"id\": \"99999"),  // numbers out of range
        replaced(whole, "\"LTX\": \"", "\"LTX\": \"-"),
        replaced(whole, "\"", ""),
        replaced(whole, "{", "["),
        "{}",
        "7",
        "[7, null, [], \"\", {}, {\"id\": {}}]",
        "[{\"id\": \"\\u12\"}]",
        "[{\"name\": \"\\",
        "\"",
        "\0\xff\xfe",
    };
    for (const std::string& text : others) feed(reader, text);
    feed(reader, whole);
  }
  for (auto& reader : readers) EXPECT_TRUE(reader.answers()) << reader.file << " after it was read again";
  EXPECT_GT(log.count("cfg_goods.json cannot be read"), 100);
}
