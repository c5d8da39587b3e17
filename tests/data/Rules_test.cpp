// What the tables answer, each for a table of a few rows.
#include <gtest/gtest.h>

#include "base/TextKeys.h"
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
#include "support/LogLines.h"

using namespace GSET;

namespace {

// Each manager is one shared instance, so the rows that a test loads can still be there for the
// next one. The pointer returned is that same instance and sees later reads too.
template <class Manager>
Manager* read(const std::string& text) {
  Manager::getInstance()->Read(text.data(), int(text.size()));
  return Manager::getInstance();
}

}  // namespace

TEST(TextTables, NeverFillInForEachOther) {
  // An object of its own, not the shared one, so that no other test has delivered texts to it.
  StringConfigMgr texts;
  texts.read();
  EXPECT_EQ(texts.getPreString(TextKey::on_init), "Preparing");
  EXPECT_EQ(texts.getString(TextKey::on_init), "");
  for (const std::string delivered : {R"({"a": "old", "b": "gone"})", R"({"a": "new", "c": 5})"}) {
    texts.read(delivered.data(), int(delivered.size()));
  }
  // Joined, the three show at once that a is new, b went with the first delivery and c, a number
  // and not a text, is empty.
  EXPECT_EQ(texts.getString("a") + texts.getString("b") + texts.getString("c"), "new");
  EXPECT_EQ(texts.getPreString("a"), "");
}

TEST(GoodsTable, KnowsGoodsByNumberAndByName) {
  // The first row has no modal and doesn't get into the names. Numbers and names are looked up
  // apart: number 1 leads to the last row that has it, the name sword to the first.
  const auto* goods = read<GGoodsConfigMgr>(
      R"([{"id": "1", "name": "note between the goods"},
          {"id": "1", "name": "sword", "modal": "a", "atk": "12|30", "Def": "7", "HP": "65535", "lvneed": 9, "loc": "0|28"},
          {"id": "1", "name": "sword", "modal": "b"},
          {"id": "65535", "name": "nothing", "modal": "c"}])");
  EXPECT_EQ(goods->names(), (std::vector<std::string>{"sword", "sword", "nothing"}));
  EXPECT_EQ(goods->getGoodsModal(1), "b") << "the later one of a number";
  const auto& sword = *goods->getGoods("sword");  // and the earlier one of a name
  EXPECT_EQ(sword.modal, "a");
  // A pair goes into two neighbouring words, 12|30 into 2 and 3; without the bar, as in Def, the
  // word stays 0.
  EXPECT_EQ(sword.words[2], 12);
  EXPECT_EQ(sword.words[3], 30);
  EXPECT_EQ(sword.words[8], 0) << "half a pair";
  EXPECT_EQ(sword.words[0], 65535);
  EXPECT_EQ(sword.lvneed, 0) << "numbers come as texts";
  EXPECT_EQ(sword.loc, (Numbers{0, 28}));

  // 65535 is outside the numbers that can be looked up, yet its name still leads to it.
  EXPECT_EQ(goods->getGoods(65535), nullptr);
  EXPECT_EQ(goods->getGoodsId("nothing"), 65535);
  EXPECT_EQ(goods->getGoodsId("unknown"), 0);
  int calls = 0, known = 0;
  // The visitor is also called for numbers without goods and has to expect null; the two swords
  // share one number, so only one is known.
  goods->enumGoodsConfig([&](const GGoodsConfig* one) { ++calls, known += one != nullptr; });
  EXPECT_EQ(calls, 65535);
  EXPECT_EQ(known, 1);
}

TEST(MonsterTable, KeepsTheFirstOfANumber) {
  // 4000000000 would not fit a signed 32-bit number. b stays reachable by name though its number
  // leads to a, and a row without an id gets number 0.
  const auto* monsters = read<GMonsterConfigMgr>(
      R"([{"id": "3", "name": "a", "hpMax": "4000000000", "voice-5": "roar"}, {"id": "3", "name": "b"}, {"name": "c"}])");
  EXPECT_EQ(monsters->getMonsterConfig(3)->hpMax, 4000000000u);
  EXPECT_EQ(monsters->getMonsterConfig(3)->voice[5], "roar");
  EXPECT_EQ(monsters->getMonsterID("b"), 3);
  EXPECT_EQ(monsters->getMonsterConfig(0)->name, "c");
  EXPECT_EQ(monsters->getMonsterModalName(9), "");
}

TEST(SkillTable, ListsAllNamesInOrder) {
  const auto* skills = read<GSkillConfigMgr>(
      R"([{"id": "2", "name": "b", "flySpeed": "7", "mpCost": "3"}, {"id": "1", "name": "a"}, {"id": "2", "name": "c"}])");
  EXPECT_EQ(skills->names(), (std::vector<std::string>{"b", "a", "c"}));
  EXPECT_EQ(skills->getSkillCfg(2)->mpCost, Numbers{3});
  EXPECT_EQ(skills->getSkillFlySpeed(2), 7);
  EXPECT_EQ(skills->getSkillFlySpeed(9), 0);
}

TEST(EffectTable, KeepsTheLastOfANumberOfEightBits) {
  // The number is cut to eight bits: 300 - 256 = 44, so b takes the place of a.
  const auto* effects = read<GLBufferMgr>(R"([{"id": "44", "name": "a"}, {"id": "300", "name": "b"}])");
  EXPECT_EQ(effects->getLBuffer(44)->name, "b");
  EXPECT_EQ(effects->getLBuffer(45), nullptr);
}

TEST(MapTable, SaysWhatIsForbidden) {
  const auto* maps = read<MapConfigMgr>(
      R"([{"mapId": "1", "name": "cave", "forbidSkills": "5|7", "forbidGoods": "60", "forbidTrade": "1", "forbidStall": "2",
           "forceAtkMode": "1", "minmap": "dark"}])");
  EXPECT_TRUE(maps->skillForbid(7, 1));
  EXPECT_TRUE(maps->skillForbid(7, "cave"));
  EXPECT_FALSE(maps->skillForbid(7, "cave_2")) << "skills ask for the copy itself";
  EXPECT_TRUE(maps->goodsForbid(60, "cave_2")) << "goods for what it is a copy of";
  EXPECT_TRUE(maps->forbidTrade("cave"));
  EXPECT_FALSE(maps->forbidStall("cave")) << "only 1 forbids";
  EXPECT_FALSE(maps->forbidTrade("elsewhere"));
  unsigned char mode = 9;
  EXPECT_FALSE(maps->autoChangeAtkMode("elsewhere", mode));
  EXPECT_EQ(mode, 9);
  EXPECT_TRUE(maps->autoChangeAtkMode("cave", mode));
  EXPECT_EQ(mode, 0);

  // The charts take the picture's name from the minmap of the map table loaded above, and a copy
  // shares that of its original.
  const auto* charts = MiniMapMgr::getInstance();
  EXPECT_EQ(charts->findMiniMap("cave_2"), "publicUI/minimap/dark.png");
  EXPECT_EQ(charts->findMiniMap("elsewhere") + charts->findMiniMap(""), "");
}

TEST(ChartTable, ReadsLinesAndKeepsWhatItKnows) {
  // The picture's number is one less than the line's, with at least four digits: 12 gives 0011 and
  // 10001 gives 10000. A 0 gives no picture, a line without a number is dropped, and the second a
  // doesn't replace the first.
  const std::string text = "  a   12\r\nonly\n\nb 0\nc 10001\na 5";
  auto* charts = MiniMapMgr::getInstance();
  charts->read(text.data(), int(text.size()));
  const std::map<std::string, std::string> expected = {
      {"a", "publicUI/minimap/mmap_0011.png"}, {"b", ""}, {"c", "publicUI/minimap/mmap_10000.png"}};
  EXPECT_EQ(charts->pictures(), expected);
}

TEST(AreaTables, FindCellsInsideAndOnTheEdge) {
  // Both corners belong to the area: the first spans x 2 to 6 and y 3 to 8, the second is a single
  // cell.
  const auto* areas = read<GSafeAreaConfigMgr>(
      R"([{"mapname": "a", "LTX": "2", "LTY": "3", "RBX": "6", "RBY": "8"},
          {"mapname": "a", "LTX": "20", "LTY": "20", "RBX": "20", "RBY": "20"}])");
  const struct {
    GCORE::GCell cell;
    bool inside, edge;
  } cases[] = {
      {{2, 3}, true, false},  // the edge is drawn on even cells only
      {{2, 4}, true, true},
      {{4, 4}, true, false},
      {{6, 8}, true, true},
      {{7, 8}, false, false},
      {{20, 20}, true, true},
      {{-2, 4}, false, false},
      {GCORE::GCell::CellNull, false, false},
  };
  for (auto& [cell, inside, edge] : cases) {
    EXPECT_EQ(areas->inArea("a", cell), inside) << cell.x << ',' << cell.y;
    EXPECT_EQ(areas->inAreaEdge("a", cell), edge) << cell.x << ',' << cell.y;
  }
  EXPECT_FALSE(areas->inArea("b", {4, 4}));
  EXPECT_FALSE(GQRNAreaConfigMgr::getInstance()->inArea("a", {4, 4})) << "each kind of area has its own table";

  // Both parts hold 5,5 and the first row wins; 10,5 is in neither, so the map's own name is
  // given.
  const auto* parts = read<MapNameMappingConfigMgr>(
      R"([{"mapname": "a", "displayname": "first", "RBX": "5", "RBY": "5"},
          {"mapname": "a", "displayname": "second", "RBX": "9", "RBY": "9"}])");
  std::string name;
  parts->findMapDisplayName("a", {5, 5}, name);
  EXPECT_EQ(name, "first");
  parts->findMapDisplayName("a", {10, 5}, name);
  EXPECT_EQ(name, "a");
}

TEST(SuitTable, GivesTheAttributesOfAPiecesSuit) {
  StringConfigMgr::getInstance()->read();  // knows the sign for percent
  auto* suits = read<SuitConfigMgr>(
      R"([{"suitId": "2", "goodsName": "ring", "attrs": "crit%:10/hp:5/x/a:/ mp : 7 "},
          {"suitId": "1", "goodsName": "ring", "attrs": "atk:1"}, {"suitId": "2", "goodsName": "belt"}])");
  std::vector<AttrValue> attributes;
  EXPECT_EQ(suits->getSuit("ring")->suitId, 2) << "the first that lists it";
  // Suit 2 answers with the attributes of belt, which comes before ring in the alphabet and has
  // none, although ring's row lists some.
  suits->getSuit("belt")->getAttrValueGroup(attributes);
  EXPECT_TRUE(attributes.empty()) << "those of the piece whose name comes first";

  suits->Clear();
  EXPECT_EQ(suits->getSuit("ring"), nullptr);
  // The entries are cut at slashes. x has no colon and a no value, so both are dropped; the
  // percent sign becomes the flag and leaves crit. Blanks go from the front of a name but stay
  // before the colon, as in "mp ".
  read<SuitConfigMgr>(R"([{"suitId": "2", "goodsName": "ring", "attrs": "crit%:10/hp:5/x/a:/ mp : 7 "}])");
  suits->getSuit("ring")->getAttrValueGroup(attributes);
  EXPECT_EQ(attributes, (std::vector<AttrValue>{{true, "crit", 10}, {false, "hp", 5}, {false, "mp ", 7}}));
}

TEST(OccupationTables, CountRowsAsLevels) {
  const LogLines log;
  // A row that is no text keeps its place with an empty name, so the later ones don't move up.
  read<GPropertyConfigMgr>(R"(["a", 5, "b"])");
  EXPECT_EQ(GPropertyConfigMgr::getInstance()->names(), (std::vector<std::string>{"a", "", "b"}));

  auto* roles = GRoleAttributeConfigMgr::getInstance();
  EXPECT_EQ(roles->getLvCfg(1, 1), nullptr);
  EXPECT_EQ(roles->getAtkSpeed(1, 1), 0);
  const std::string rows = R"([{"lv": "9", "AtkSpeed": "10"}, {"AtkSpeed": "20"}])";
  roles->ReadWarrior(rows.data(), int(rows.size()));
  // The first row is level 1, whatever its lv says. Level 0 gets the first row too, and level 3,
  // past the end, the last.
  const int speeds[] = {10, 10, 20, 20};
  for (unsigned short level = 0; level < 4; ++level) EXPECT_EQ(roles->getAtkSpeed(1, level), speeds[level]) << level;
  // Occupation 2 has no rows here and gives 0; 7 is unknown, so it is logged and takes the
  // warrior's 10.
  EXPECT_EQ(roles->getAtkSpeed(2, 1), 0);
  EXPECT_EQ(roles->getAtkSpeed(7, 1), 10);
  EXPECT_EQ(log.count("Recv unknown occupation 7"), 1);
}

TEST(ShopTable, SellsPageByPage) {
  // The goods come first, since the shop finds goodsId and modalid there by name.
  read<GGoodsConfigMgr>(R"([{"id": "8", "name": "a", "modal": "m", "modalid": "80"}])");
  std::string text = "[";
  for (int i = 0; i < 10; ++i) text += R"({"typeId": "2", "goodsName": "a", "gem": ")" + std::to_string(i) + "\"},";
  const auto* shop = read<GShopGoodsConfigMgr>(text + R"({"typeId": "3", "goodsName": "?", "gold": "500"}])");
  std::vector<const GShopGoodsConfig*> page;
  int pages = 0;
  // The page is added to, not emptied: ten goods make pages of 4, 4 and 2, so pages 0 and 2 leave
  // 4 + 2 = 6. Numbers 3 and -1 are no pages and add nothing.
  for (const auto& [number, count] : {std::pair(0, 4), {2, 6}, {3, 6}, {-1, 6}}) {
    shop->getCategoryByPage(page, 2, number, 4, pages);
    EXPECT_EQ(int(page.size()), count) << "after page " << number;
  }
  EXPECT_EQ(pages, 3);
  shop->getCategoryByPage(page, 9, 0, 4, pages);
  EXPECT_EQ(pages, 3) << "an empty category changes nothing";
  EXPECT_EQ(page[4]->gem, 8u);
  EXPECT_EQ(page[4]->modalid, 80);
  EXPECT_TRUE(page[4]->forGems);
  EXPECT_FALSE(shop->getShopGoods(3, 0)->forGems);
  EXPECT_EQ(shop->getShopGoods(3, 0)->goodsId, 0);
  EXPECT_EQ(shop->getShopGoods(2, -1), nullptr);
  read<GShopGoodsConfigMgr>("[]");
  EXPECT_EQ(shop->getShopGoods(2, 0), nullptr);
}

TEST(StallTable, AddsUpThePricesOfCells) {
  // A cell is a row's place, not its level. Cells 1 to 3 cost 10 + 0 + 30 = 40; a range that
  // starts at 0, ends past the table or runs backwards costs 0.
  const auto* cells = read<StallCellConfigMgr>(R"([{"level": "9", "gem": "10"}, {}, {"gem": "30"}])");
  EXPECT_EQ(cells->getGemPrice(1, 3), 40u);
  EXPECT_EQ(cells->getGemPrice(0, 3) + cells->getGemPrice(1, 4) + cells->getGemPrice(3, 1), 0u);
}

TEST(ServerList, NamesAreasAndWhereToFindThem) {
  auto* servers = read<ServerConfigMgr>(
      R"({"region": [{"section": "s", "gameid": "3", "list": [
           {"ip": "1.2.3.4", "port": "60", "area": "a1", "alias": "First", "serverid": "7", "ratio": "20"},
           {"ip": "1.2.3.4", "port": 60, "area": "a2"}]}],
         "resource": [{"url": "u"}, {"url": 5}], "update": {"ios": {"ver_id": 4, "version": "v", "down_url": "d"}}})");
  std::vector<std::string> names;
  servers->findAreasBySection(0, names);
  servers->findAreasBySection(1, names);
  EXPECT_EQ(names, (std::vector<std::string>{"First", "a2"}));
  // The text goes in and out: an unknown name comes back empty, which tells this 0 from the 0 of
  // the first area.
  std::string name = "a2";
  EXPECT_EQ(servers->getAreaIndex(0, name), 0);
  EXPECT_EQ(name, "") << "it is found by the name that players gave it, or not at all";

  std::string address, section, area, display, game, server, ratio;
  EXPECT_TRUE(servers->findLoginServer(0, 0, address, section, area, display, game, server, ratio));
  EXPECT_EQ(address + ' ' + section + ' ' + area + ' ' + display + ' ' + game + ' ' + server + ' ' + ratio,
            "1.2.3.4:60 s a1 First 3 7 20");
  // Place 2 is past the two areas; area keeps what the call before wrote.
  EXPECT_FALSE(servers->findLoginServer(0, 2, address, section, area, display, game, server, ratio));
  EXPECT_EQ(area, "a1");

  read<ServerConfigMgr>("{}");
  servers->copyUrlList(names);
  EXPECT_TRUE(names.empty());
  int number = 0;
  EXPECT_TRUE(servers->getIOSUpdateInfo(number, address, area)) << "the notice outlives the list";
  EXPECT_EQ(number, 4);
}
