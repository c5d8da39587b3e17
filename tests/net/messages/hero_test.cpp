/*
 * Checks how the client's one hero follows the server: the first message that fills it in, later
 * changes to its values, skills and experience, and death and revival. The hero object lives on
 * from one character to the next and through a reconnect, so many tests ask what has to be cleared
 * and what may stay. Leaving the map before initialHero() plays a new hero, while sending it in
 * the middle of a map plays a reconnect. Effects on the map itself are checked after enterMap().
 */
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/settings/GUserLocalMgr.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "net/Hearing.h"
#include "widget/UIRoot.h"
#include "world/Depth.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
namespace Asked = GNET::ExtRequestId;

namespace {

using HeroMessages = Hearing;

// Writes into the message it is given and returns the same one, so the caller can go on with it.
// The 1 ends up in attribute 0, the 10 in 9 and the 500 in 13.
Message& addStrengths(Message& message) {
  for (int value = 1; value <= 10; ++value) message.u16(value);
  return message.u16(500).u16(0);
}

// hp decides whether the hero arrives alive, and skills is the JSON text of what it has learned.
// The fields have no names on the wire, so their order and widths must match what the client
// reads.
Message initialHero(uint32_t hp, const char* skills = "[]") {
  Message message(Server::InitializePlayer);
  // The gold, 5'000'000'000, needs more than 32 bits and so shows if it is cut short on the way.
  message.s8("demo").s8("Ren").u8(1).u16(33).u8(OccuTaoist).u8(SexFemale).u64(5'000'000'000).u64(7);
  message.u32(hp).u32(21).u32(22).u32(23).u32(240).u32(25).u16(150);
  addStrengths(message);
  message.s16(R"([{"pos":3,"id":10,"count":5}])").s16(R"([{"pos":0,"id":1000}])").s16(R"([{"pos":1,"id":20}])");
  message.s16(R"([{"pos":244,"id":200}])").s16(R"([{"pos":5,"id":201}])");
  // "x" is no JSON: these five texts must not keep the message from being accepted.
  for (int unused = 0; unused < 5; ++unused) message.s16("x");
  message.s16(skills).s16("{}").s16("{}").u32(BUF_SHIELD).u8(3).u8(1).u8(2).s8("Watch").u8(1).u8(0).u8(9);
  // The numbers 4 to 10 differ from each other, so that swapped fields show up in the test.
  message.u8(2).u8(1).u8(2).u8(4).u8(5).u8(6).u8(1).u8(2).u8(7).u8(8).u8(9).u8(10).u16(300).u16(301);
  return message.u16(1100).u8(2);
}

}  // namespace

TEST_F(HeroMessages, TheFirstOneSetsEverythingOrNothing) {
  // A start that breaks off must leave the hero as it was, including the fields that did arrive.
  hearCut(initialHero(200));
  EXPECT_EQ(hero.getName(), "Hero");
  EXPECT_EQ(hero.bag.getFullSize(), 0);

  hear(initialHero(200));
  EXPECT_EQ(hero.getName() + hero.account + hero.getGuildName(), "RendemoWatch");
  EXPECT_THAT((std::array{hero.level, hero.occupation, hero.sex, hero.hp, hero.mp, int(hero.exp), int(hero.nextExp),
                          hero.hpMax, hero.mpMax, hero.attributes[0], hero.attributes[9], hero.attributes[13]}),
              ElementsAre(33, OccuTaoist, SexFemale, 200, 21, 22, 23, 240, 25, 1, 10, 500));
  EXPECT_THAT((std::array{hero.atkMode, hero.teamMode, hero.pickMode, hero.transmigration, hero.official, hero.godLevel,
                          hero.dashenmoLv, hero.xiaoshenmoLv, hero.xiantianLv, hero.xuelongLv}),
              ElementsAre(3, 1, 2, 4, 5, 6, 7, 8, 9, 10));
  EXPECT_THAT((std::array{hero.pkValue, hero.killer, hero.deader}), ElementsAre(150, 300, 301));
  EXPECT_EQ(hero.gold, 5'000'000'000);
  EXPECT_TRUE(hero.bag.hasGoods(3) && hero.body.hasGoods(LocWeapon) && hero.belt.hasGoods(1));
  EXPECT_TRUE(hero.store.hasGoods(244) && hero.reserve.hasGoods(5) && hero.body.hasGoods(LocFashion));
  EXPECT_TRUE(hero.isGM);
  EXPECT_EQ(GMODEL::models()->getPanelModel()->autoUseMode, 2);
  EXPECT_FALSE(hero.dead);

  enterMap({});
  EXPECT_TRUE(hero.findBufferId(BUF_SHIELD));
}

TEST_F(HeroMessages, WhoComesWithoutLifeIsDeadUntilTheServerRevivesThem) {
  hear(initialHero(0));
  EXPECT_TRUE(hero.dead);
  // Result 5 refuses the revival; 0 grants it, with a single point of life.
  hear(extended(Notify::RebornResp).u8(5));
  EXPECT_TRUE(hero.dead);
  hear(extended(Notify::RebornResp).u8(0));
  EXPECT_FALSE(hero.dead);
  EXPECT_EQ(hero.hp, 1);
}

TEST_F(HeroMessages, WhoIsRevivedByATransferHasItsBarAndItsNameAgain) {
  const auto shownOver = [this] {
    int count = 0;
    // This counts the bars and names of the whole layer, not just the hero's, so the test compares
    // counts and expects no fixed number.
    for (const auto& node : hub.getObjLayer()->children())
      count += node->isVisible() && (node->localZOrder() == depth::bloodStrip || node->localZOrder() == depth::name);
    return count;
  };
  const int alive = shownOver();
  hero.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  pass(2);
  // If death hid nothing, the last comparison would prove nothing.
  ASSERT_LT(shownOver(), alive);
  hear(extended(Notify::RebornResp).u8(0));
  hear(Message(Server::TransferTo).u16(1).cell({25, 20}).u8(0).u8(0));
  EXPECT_EQ(shownOver(), alive);
}

TEST_F(HeroMessages, TheNextOneIsNotAsFastAsTheLast) {
  hear(Message(Server::PlayerAtkSpeedAdditchange).u16(1).u16(50));
  hear(Message(Server::PlayerCastSpeedAdditchange).u16(1).u16(50));
  // The next hero uses the same object, so leaving has to take back both additions of 50.
  scene().leaveMap();
  EXPECT_EQ(hero.atkSpeedAddition + hero.castSpeedAddition, 0);
}

TEST_F(HeroMessages, ANewOneFindsItsSkillsOnThePadButOnlyOnce) {
  const auto firstOnPad = [] { return GUserLocalMgr::getInstance()->getUserLocalSkillByKey(0); };
  constexpr const char* soulFire = R"([{"id": 83, "lv": 1}])";
  scene().leaveMap();
  // A new hero gets its first skill on key 0 of the pad. The second start comes while the hero is
  // on a map, and must not put the skill there again.
  hear(initialHero(200, soulFire));
  EXPECT_EQ(firstOnPad(), "83");
  enterMap({});
  hear(initialHero(200, soulFire));
  EXPECT_EQ(firstOnPad(), "") << "it may have been taken off";
}

TEST_F(HeroMessages, AfterAReconnectNothingHoldsThatIsNotToldAnew) {
  struct : GGAME::UIRoot {
    void hideDeath() override { veiled = false; }
    bool veiled = true;
  } root;
  GGAME::UIRoot::setInstance(&root);
  addPlayer(8, {21, 20});
  // A trade, a paralysis, foreign control, a castle war and an open stall are all in force when
  // the hero is sent anew.
  GMODEL::models()->getTradeModel()->onLaunchNotify(8);
  hero.trade.setGoods(0, std::make_unique<GGoods>(10, 1, ""));
  hero.addBuffer(BUF_PARALYSED);
  hero.controlled = true;
  hear(Message(Server::QRNStartNotify).s8("Keep").s8("").s8("").u16(1).s8("Watch"));
  hero.level = 60;
  GMODEL::models()->getStallModel()->openStallView();
  forgetSent();

  // No map was left before, so this is a reconnect. It has to lift all that held the hero, bring
  // the shield it carries, and ask again for guild, friends, blacklist and stall. More requests
  // than the listed ones are allowed.
  hear(initialHero(200));
  enterMap({});
  EXPECT_TRUE(hero.canMove());
  EXPECT_TRUE(hero.findBufferId(BUF_SHIELD));
  EXPECT_FALSE(hero.trade.hasGoods(0));
  EXPECT_FALSE(root.veiled);
  EXPECT_THAT(sent(), testing::IsSupersetOf({Asked::CancelTrade, Asked::GetGuildBasicInfo, Asked::QueryAllFriends,
                                             Asked::QueryAllBlacklist, Asked::TGStallGetInfo}));
  EXPECT_FALSE(GMODEL::models()->getGuildModel()->isQRNActive() || scene().castleState.inQRNWar("Watch"));
}

TEST_F(HeroMessages, WhatCameTooLateForTheLastHeroDoesNotHoldTheNext) {
  scene().leaveMap();
  // This comes after the map was left but before the next hero, whose start has to clear it.
  hear(Message(Server::ControlState).u8(1));
  hear(initialHero(200));
  enterMap({});
  EXPECT_TRUE(hero.canMove());
}

TEST_F(HeroMessages, LaterOnesChangeItsValues) {
  // This needs a variable because addStrengths() changes the message it is given.
  Message update = Message(Server::UpdatePlayer).u16(21).u32(90).u32(40).u32(5).u32(900).u32(120).u32(60);
  hear(addStrengths(update));
  EXPECT_THAT((std::array{hero.level, hero.hp, hero.hpMax, hero.mpMax}), ElementsAre(21, 90, 120, 60));

  Message attributes = extended(Notify::AttrNotify);
  // The 53 values from 100 to 152 don't fill the slots in order: the first goes to 10, the sixth
  // (105) to 18, the fifteenth (114) to 12 and the last to 63. Slot 9 keeps the 10 from the update
  // and 16 stays 0.
  for (int value = 100; value < 153; ++value) attributes.u16(value);
  hear(attributes);
  for (auto [slot, value] : {std::pair{9, 10}, {10, 100}, {12, 114}, {16, 0}, {18, 105}, {26, 115}, {63, 152}})
    EXPECT_EQ(hero.attributes[size_t(slot)], value) << slot;

  hear(Message(Server::PlayerMPMaxchange).u32(50).u32(80));
  EXPECT_THAT((std::array{hero.mp, hero.mpMax}), ElementsAre(50, 80));
  // 6 is not accepted as a mode and must leave the 5 in place.
  for (int mode : {5, 6}) hear(extended(Notify::ChangeAtkMode).u8(mode));
  EXPECT_EQ(hero.atkMode, 5);
}

TEST_F(HeroMessages, SmallGainsOfExperienceCanBeKeptQuiet) {
  auto* options = GGAME::GControllerSettingMenu::getInstance();
  options->emitMessageState(EventSMType::exp_filter, 0);
  // A gain of 0 isn't told even with the filter off.
  for (uint32_t gain : {0, 1}) hear(Message(Server::PlayerEXPchange).u32(gain).u32(7));
  options->emitMessageState(EventSMType::exp_filter, 1);
  options->emitMessageState(EventSMType::exp_filter_num, "100");
  // With the limit at 100 a gain of 100 is still told and 99 isn't. The second number is the new
  // total: 99 + 7 = 106 is what remains, so a quiet gain counts as well.
  for (uint32_t gain : {100, 99}) hear(Message(Server::PlayerEXPchange).u32(gain).u32(gain + 7));
  EXPECT_THAT(tips, ElementsAre(GSET::text("exp_value") + " +1", GSET::text("exp_value") + " +100"));
  EXPECT_EQ(hero.exp, 106u);
}

TEST_F(HeroMessages, SkillsAreLearnedTrainedAndLost) {
  auto* skills = GSkillMgr::getInstance();
  hear(extended(Notify::AddSkill).u16(SKILL_FIREBALL).u16(1));
  hear(extended(Notify::SkillInfo).u16(SKILL_FIREBALL).u16(2).u16(30));
  // getSkill() gives null for a skill the hero lacks, as the end shows, so the test must stop here
  // rather than follow the pointer.
  ASSERT_EQ(skills->getSkillLevel(SKILL_FIREBALL), 2);
  EXPECT_EQ(skills->getSkill(SKILL_FIREBALL)->exp, 30);
  hear(extended(Notify::DecSkill).u16(SKILL_FIREBALL));
  EXPECT_FALSE(skills->getSkill(SKILL_FIREBALL));
}
