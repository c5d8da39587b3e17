/*
 * Exercises the option store of the settings in two ways: as a bare object that parses JSON
 * tables, and as the shared instance inside a WorldStage. In the stage, options go in through
 * emitMessageState, life or mana goes in through updateHpMpState, and the outcome is read from the
 * requests that were sent. Which goods get used depends on the options, on what the hero carries
 * in bag and belt, and on the time since the last use. The tests move that time with
 * engine::Clock::advance and so need no real waiting.
 */
#include "model/settings/GControllerSettingMenu.h"

#include "data/GGoodsConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "engine/base/clock.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "support/game/ChatLines.h"
#include "support/game/WorldStage.h"
#include "widget/UIRoot.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/map/GMap.h"

using namespace GCORE;
using enum EventSMType;
using GGAME::GControllerSettingMenu;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Ext = GNET::ExtRequestId;

namespace {

void read(GControllerSettingMenu& store, const std::string& text) { store.Read(text.data(), int(text.size())); }
void readGoods(const std::string& text) { GSET::GGoodsConfigMgr::getInstance()->Read(text.data(), int(text.size())); }

}  // namespace

// Setting an option before asking for it shows that emitMessageState creates no entry for an
// option that the table lacks. display_name is a real option but missing from both texts; -1 and
// 70 are cast from bare numbers.
TEST(OptionTable, AnswersOffForWhatItDoesNotDefine) {
  GControllerSettingMenu store;
  for (const char* table : {"no table", R"({"basic": [{"tag": "auto_pick", "num": "1"}]})"}) {
    read(store, table);
    for (const EventSMType option : {display_name, EventSMType(-1), EventSMType(70)}) {
      store.emitMessageState(option, 1);
      EXPECT_FALSE(store.getStateByTag(option));
      EXPECT_EQ(store.getStateStringByTag(option), "");
    }
  }
  // The second text was read last, so its "1" counts. This shows that the loop's refusals came
  // from a table that had really been taken in.
  EXPECT_TRUE(store.getStateByTag(auto_pick));
}

TEST(OptionTable, SortsGoodsIntoItsTabsHoweverOftenItArrives) {
  readGoods(
      R"([{"id": "1", "name": "Tea", "modal": "m", "type": "3", "loc": "2"}, {"id": "2", "name": "Ring", "modal": "m", "type": "4", "loc": "2|5"}])");
  GControllerSettingMenu store;
  const std::string table = R"({"goodType": [{"type": 0, "name": "All"}, {"type": 102, "name": "Hands"}]})";
  // The same table is read before and after the goods are sorted in. The second reading must
  // neither double the tabs nor list a good twice.
  read(store, table);
  store.delayReadGood();
  read(store, table);

  const auto named = [](const char* name) { return testing::Field(&GGAME::Goodstruct::name, name); };
  EXPECT_THAT(store.goodsTypes, ElementsAre(0, 102));
  EXPECT_THAT(store.goodsTypeNames, ElementsAre("All", "Hands"));
  // Both goods land in tab 0, but just the Ring in tab 102, although the two share loc 2.
  EXPECT_THAT(store.goodsTypeLists[0], ElementsAre(named("Tea"), named("Ring")));
  EXPECT_THAT(store.goodsTypeLists[102], ElementsAre(named("Ring")));
  EXPECT_EQ(store.goodsTypeLists.size(), 2u);
  EXPECT_TRUE(store.getGoodAutopickByName("Tea"));
  // Auto pick is on for a good of the goods table without a setting of its own, while a name that
  // the table lacks gets false.
  EXPECT_FALSE(store.getGoodAutopickByName("Coffee"));
}

struct Options : WorldStage {
  // Applies the pairs one by one in the order given, so one call can play a sequence in which the
  // same option comes twice.
  void set(std::initializer_list<std::pair<EventSMType, int>> values) {
    for (const auto& [option, value] : values) store.emitMessageState(option, value);
  }
  GControllerSettingMenu& store = *GControllerSettingMenu::getInstance();
};

TEST_F(Options, TakeWhatTheServerKeptOverTheirDefaults) {
  set({{hide_body, 1}});
  // An empty value is read by the kind of option: the switch goods_tip keeps its default, while
  // for the text protect_drop_drug_1 it is a choice and stays empty. What the list leaves out
  // returns to its default, which is why hide_body, set just before, ends up off.
  GUserLocalMgr::getInstance()->loadFromJson(
      R"([{"k": "auto_pick", "v": "0"}, {"k": "goods_tip", "v": ""}, {"k": "protect_drop_drug_1", "v": ""}])");
  EXPECT_FALSE(store.getStateByTag(auto_pick));
  EXPECT_EQ(store.getStateStringByTag(protect_drop_drug_1), "") << "the player has cleared it";
  EXPECT_EQ(store.getStateStringByTag(protect_drop_drug_2), "Strong Red Potion");
  EXPECT_TRUE(store.getStateByTag(goods_tip));
  EXPECT_FALSE(store.getStateByTag(hide_body)) << "that was another hero's";
}

TEST_F(Options, AreSavedAndAppliedWhenTheyChange) {
  struct Root : GGAME::UIRoot {
    // Records the offset, with 0 standing for switched off, so a single list tells both the order
    // and the values.
    void fitNotch(bool on, int offset) override { notches.push_back(on ? offset : 0); }
    std::vector<int> notches;
  } root;
  GGAME::UIRoot::setInstance(&root);

  set({{mobile_screen, 0}});
  EXPECT_THAT(sent(), IsEmpty());
  set({{mobile_screen_num, 55}});
  EXPECT_THAT(sent(), ElementsAre(Ext::SaveUserLocal));
  set({{mobile_screen, 1}, {mobile_screen_num, 60}, {mobile_screen, 0}});
  // Switching on applies the 55 stored before, changing the number while on applies 60, and
  // switching off gives 0. The 55 itself left no entry when it was set, because the option was
  // still off.
  EXPECT_THAT(root.notches, ElementsAre(55, 60, 0));

  store.emitMessageGood("Jade", store.GoodsShowName, 0);
  // Takes the options in again, which must bring back the 60 and Jade's hidden name instead of the
  // defaults. Jade's auto pick was not touched and stays on.
  store.initUserLocalData();
  EXPECT_EQ(store.get_mobile_screen_num(), 60);
  EXPECT_FALSE(store.getGoodShownameByName("Jade"));
  EXPECT_TRUE(store.getGoodAutopickByName("Jade"));
}

TEST_F(Options, SpaceWarningsAndPractice) {
  EXPECT_TRUE(store.canDurationWarning());
  // A granted warning starts a pause of 120,000 ms. The refused question at 119,999 must not start
  // it anew, or the one a millisecond later would be refused too.
  engine::Clock::advance(119'999);
  EXPECT_FALSE(store.canDurationWarning());
  engine::Clock::advance(1);
  EXPECT_TRUE(store.canDurationWarning());

  EXPECT_FALSE(store.canAutoSkill());
  set({{skill_auto_practice, 1}, {skill_auto_practice_time, 2000}});
  // The practice time counts from this call, and its bound is inclusive: refused after 1999 ms,
  // granted at 2000.
  store.setUserSkillTime();
  engine::Clock::advance(1999);
  EXPECT_FALSE(store.canAutoSkill());
  engine::Clock::advance(1);
  EXPECT_TRUE(store.canAutoSkill());
}

struct Potions : Options {
  void carry(GCarry& container, int cell, int id) { container.setGoods(cell, std::make_unique<GGoods>(id, 1, "")); }
  /// The id of the goods that are used after that time; 0: none.
  int usedAfter(int milliseconds, bool life, int value, int max = 100) {
    engine::Clock::advance(milliseconds);
    GCORE::GoodsUnderWay::getInstance()->clear();  // the server has answered
    forgetSent();
    store.updateHpMpState(life, value, max);
    if (sent().empty()) return 0;
    // The request names a container and a cell, not the goods, so the id is looked up in the
    // hero's own containers. That works because sending the request leaves the goods in their
    // cell.
    const auto use = lastSent(Ext::UseGoods);
    container = use->readChar8();
    return hero.getCarry(container)->getGoods(use->readChar8())->configId;
  }
  // Where the last used goods lay. It keeps its value when usedAfter returns 0, so it means
  // something only after a use.
  int container = -1;
};

TEST_F(Potions, AreDrunkFromTheThresholdOn) {
  carry(hero.bag, 3, 10);
  carry(hero.bag, 4, 20);
  set({{protect_hp_normal_num, 60}, {protect_hp_normal_time, 3000}, {protect_mp_normal_num, 40}});
  EXPECT_EQ(usedAfter(0, true, 61), 0);
  // This is 75 percent and above the limit of 60. Multiplied by 100 in 32 bits, 30,000,000 would
  // overflow, typically to a negative number, and a potion would be drunk.
  EXPECT_EQ(usedAfter(0, true, 30'000'000, 40'000'000), 0);
  EXPECT_EQ(usedAfter(0, true, 60), 10);
  // The limit of 60 is inclusive but the wait is not: exactly 3000 ms after the last drink is too
  // early, one millisecond more is enough.
  EXPECT_EQ(usedAfter(3000, true, 60), 0);
  EXPECT_EQ(usedAfter(1, true, 60), 10);
  EXPECT_EQ(usedAfter(1000, false, 41), 0);

  // Nobody calls updateHpMpState here; the frame has to do it. The frame may send other requests
  // as well, hence Contains.
  hero.mp = 40;
  frame();
  EXPECT_THAT(sent(), testing::Contains(Ext::UseGoods)) << "the hero sees to it by itself";
}

TEST_F(Potions, AreTheStrongestAndFromTheBeltFirst) {
  readGoods(
      R"([{"id": "12", "name": "a", "modal": "m", "type": "3"}, {"id": "14", "name": "b", "modal": "m", "type": "3"},
                {"id": "15", "name": "c", "modal": "m", "type": "3"}])");
  carry(hero.belt, 0, 12);
  carry(hero.belt, 1, 15);
  // Strength follows neither the id nor the container: 15 beats 12, yet 14 from the bag beats 15
  // from the belt. The belt decides just between equals, as the last step shows with a 14 in both.
  EXPECT_EQ(usedAfter(2000, true, 10), 15);
  carry(hero.bag, 0, 14);
  EXPECT_EQ(usedAfter(2000, true, 10), 14);
  carry(hero.belt, 5, 14);
  EXPECT_EQ(usedAfter(2000, true, 10), 14);
  EXPECT_EQ(container, CarryBelt);
}

TEST_F(Potions, ThatTheMapBansArePassedOverWithoutAWord) {
  // The row carries the name of the hero's present map, so that its ban on 12 and 2022 holds where
  // he stands.
  const std::string maps =
      R"([{"mapId":"1","enable":"1","forbidGoods":"12|2022","name":")" + hero.getMap()->name + "\"}]";
  GSET::MapConfigMgr::getInstance()->Read(maps.data(), int(maps.size()));
  readGoods(
      R"([{"id": "10", "modal": "a", "type": "3"}, {"id": "12", "modal": "b", "type": "3"},
          {"id": "2022", "modal": "c", "type": "12"}, {"id": "2023", "modal": "d", "type": "12"}])");
  ChatLines chat;
  chat.take();
  // The banned 12 and 2022 lie in front of the allowed 10 and 2023, so a search that stopped at
  // the first match would fail. The 2023 lands in cell 3, which the request has to name.
  for (int cell = 0; const int id : {12, 10, 2022, 2023}) carry(hero.bag, cell++, id);
  EXPECT_EQ(usedAfter(2000, true, 10), 10);
  GMODEL::models()->getPanelModel()->autoUseMode = 1;
  forgetSent();
  GMODEL::models()->getPanelModel()->update(1);
  const auto use = lastSent(Ext::UseGoods);
  EXPECT_EQ(use->readChar8(), CarryBag);
  EXPECT_EQ(use->readChar8(), 3);
  EXPECT_THAT(chat.take(), testing::IsEmpty());
}

TEST_F(Potions, AreTriedSlotAfterSlot) {
  for (int cell = 0; const int id : {60, 10, 28, 110}) carry(hero.bag, cell++, id);
  set({{protect_hp_low, 1}, {protect_hp_normal_time, 9000}, {protect_hp_special, 1}, {protect_hp_special_time, 9000}});
  // With life at 10 the three slots are all due, and successive calls serve low, normal and
  // special in turn. The waits of 9000 ms keep the normal and special slots from drinking twice
  // within the test.
  EXPECT_EQ(usedAfter(0, true, 10), 60);
  EXPECT_EQ(usedAfter(700, true, 10), 10);
  EXPECT_EQ(usedAfter(700, true, 10), 28);

  store.emitMessageState(protect_drop_drug_1, "Whetstone");
  set({{protect_drop_drug, 1}, {protect_drop_drug_1_percent, 0}});
  EXPECT_EQ(usedAfter(700, true, 70), 0) << "a loss of 0 means never";
  set({{protect_drop_drug_1_percent, 30}});
  // A loss of 30 percent means life at 70 or less: 71 is a loss of 29 and does nothing. Mana at 70
  // does nothing either, since this slot looks at life.
  EXPECT_EQ(usedAfter(0, true, 71), 0);
  EXPECT_EQ(usedAfter(0, false, 70), 0);
  EXPECT_EQ(usedAfter(0, true, 70), 110);
}

TEST_F(Potions, OneRescueIsEnoughForADangerAndAScrollEndsTheFight) {
  carry(hero.bag, 0, 60);
  set({{protect_hp_low, 1}, {protect_hp_normal, 0}});
  hub.autoFight = true;
  EXPECT_EQ(usedAfter(2000, true, 15), 60);
  EXPECT_FALSE(hub.autoFight);
  EXPECT_EQ(usedAfter(100, true, 14), 0) << "that blow came before the answer";
  // Life at 14 was already noted during the last call, and 16 is a rise, so neither is a new blow.
  for (int life : {14, 16}) EXPECT_EQ(usedAfter(2000, true, life), 0);
  // A new danger is a fall below the value seen last, here from 16 to 15. Life need not have left
  // the danger zone in between, which still includes 20.
  EXPECT_EQ(usedAfter(0, true, 15), 60) << "it falls again";
  EXPECT_EQ(usedAfter(2000, true, 21), 0);
  EXPECT_EQ(usedAfter(0, true, 20), 60);

  carry(hero.bag, 0, 26);
  set({{protect_hp_low_good, 1}});
  hub.autoFight = true;
  // Unlike the scroll, the drink is repeated while life stays at 15, without a further fall, and
  // it leaves the automatic fight running.
  for (int gourds = 0; gourds < 3; ++gourds) EXPECT_EQ(usedAfter(2000, true, 15), 26) << "it isn't enough";
  EXPECT_TRUE(hub.autoFight) << "it was only a drink";
}

TEST_F(Potions, ABlowWhileTheScrollIsOnItsWayIsNoNewDanger) {
  hero.bag.setGoods(0, std::make_unique<GGoods>(60, 2, ""));
  set({{protect_hp_low, 1}, {protect_hp_normal, 0}});
  EXPECT_EQ(usedAfter(2000, true, 15), 60);
  engine::Clock::advance(2000);
  // Called directly, because usedAfter would clear the goods under way. The scroll is still on its
  // way, so nothing is sent, but 14 is noted: the same 14 is then no new danger, while 13 is.
  store.updateHpMpState(true, 14, 100);
  EXPECT_EQ(usedAfter(0, true, 14), 0);
  EXPECT_EQ(usedAfter(0, true, 13), 60);
}

TEST_F(Potions, AreFoundHoweverTheirNamesAreTyped) {
  carry(hero.bag, 0, 12);
  set({{protect_hp_normal, 0}, {protect_drop_drug, 1}, {protect_drop_drug_1_percent, 10}});
  // Empties the second name, which has a default, so that this slot can neither drink nor complain
  // in place of the first.
  store.emitMessageState(protect_drop_drug_2, "");
  ChatLines chat;
  chat.take();
  for (const char* name : {"Red potion", " red Potion "}) {
    store.emitMessageState(protect_drop_drug_1, name);
    EXPECT_EQ(usedAfter(2000, true, 50), 12) << name;
  }
  // A misspelt name and a mere part of a name both find nothing. Two attempts give a single chat
  // line, so the complaint isn't repeated while the name stays the same.
  for (const char* name : {"Rad Potion", "Red"}) {
    store.emitMessageState(protect_drop_drug_1, name);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(usedAfter(2000, true, 50), 0);
    EXPECT_THAT(chat.take(), ElementsAre(testing::EndsWith(name)));
  }
  // A name of spaces counts as no name: nothing is looked for and nothing is reported missing.
  store.emitMessageState(protect_drop_drug_1, " ");
  EXPECT_EQ(usedAfter(2000, true, 50), 0);
  EXPECT_THAT(chat.take(), IsEmpty());
}

TEST_F(Potions, AreMissedAloudEachTimeTheyRunOut) {
  ChatLines chat;
  chat.take();
  for (int time = 0; time < 2; ++time) {
    carry(hero.bag, 0, 12);
    EXPECT_EQ(usedAfter(2000, true, 50), 12);
    // The request alone doesn't empty the cell, so the test removes the potion itself. Finding one
    // again in the second round must re-arm the notice, which then comes once more for two failed
    // attempts.
    hero.bag.deleteGoods(0);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(usedAfter(2000, true, 50), 0);
    EXPECT_EQ(chat.take().size(), 1u) << time;
  }
}
