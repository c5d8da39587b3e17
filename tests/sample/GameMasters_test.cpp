/*
 * Sends master commands to the world from two heroes, one of them a master, and checks the answers
 * as well as the other hero's state. A hero who is no master is refused, and a target who isn't
 * there is answered as offline. A command that succeeds changes its target at once, so the tests
 * pass no time in between.
 */
#include "Rules.h"

namespace sample {
namespace {

using namespace ExtRequestId;
using namespace ExtNotifyId;

struct GameMaster : Rules {
  Hero &master = enters("Warden", {30, 24}), &other = enters(mage, {34, 24});
};

TEST_F(GameMaster, OnlyAMasterIsObeyed) {
  // The same message is sent by both heroes, so only the sender can explain the different answers.
  const Message order = Message(GMAddGold).s8(mage).u32(50);
  const int64_t before = other.gold;
  EXPECT_EQ(asks(other, order, GMAddGoldResponse).u8(), Refused);
  EXPECT_EQ(asks(master, Message(GMAddGold).s8("Nobody").u32(50), GMAddGoldResponse).u8(), Offline);
  EXPECT_EQ(other.gold, before);
  EXPECT_EQ(asks(master, order, GMAddGoldResponse).u8(), Done);
  EXPECT_EQ(other.gold, before + 50);
}

TEST_F(GameMaster, IsToldOfAMistypedName) {
  const std::string slip = "Gray Bore";
  // The misspelt word stands in turn for a map, a monster, a skill twice, goods and an attribute,
  // and the answer has to quote it.
  for (const Message& order :
       {Message(GMTransmit).s8(mage).s8(slip).u16(23).u16(38), Message(GMAddMonster).s8(mage).s8(slip).u16(1),
        Message(GMAddSkill).s8(mage).s8(slip).u8(1), Message(GMDecSkill).s8(mage).s8(slip),
        Message(GMGiveGoods).s8(mage).s8(slip).u16(1), Message(GMSetAttribute).s8(mage).s8(slip).u16(1)})
    EXPECT_NE(asks(master, order, ReceiveSystemMsg).s16().find(slip), std::string::npos);
}

TEST_F(GameMaster, ChangesAnotherHero) {
  world.ask(master, Message(GMSetLevel).s8(mage).u16(30));
  EXPECT_EQ(other.level, 30);
  // Read after the level has been set, so the difference is the 100 alone.
  const int life = other.hpMax;
  world.ask(master, Message(GMSetAttribute).s8(mage).s8("Life").u16(100));
  EXPECT_EQ(other.hpMax, life + 100);

  const std::string skill = tables().skills.getSkillCfg(71)->name;
  world.ask(master, Message(GMAddSkill).s8(mage).s8(skill).u8(2));
  EXPECT_EQ(other.skills.at(71).level, 2);
  world.ask(master, Message(GMDecSkill).s8(mage).s8(skill));
  EXPECT_FALSE(other.skills.contains(71));

  world.ask(master, Message(GMGiveGoods).s8(mage).s8("Red Potion").u16(5));
  EXPECT_TRUE(other.goodsAt(Bag, 0));
  world.ask(master, Message(GMClearBag).s8(mage));
  EXPECT_EQ(other.freeSlots(Bag), other.slots(Bag));

  // Part of the name in small letters is enough to find Grey Keep.
  world.ask(master, Message(GMTransmit).s8(mage).s8("grey").u16(23).u16(38));
  EXPECT_EQ(other.map->name(), "Grey Keep");
  world.ask(master, Message(GMSummonPlayer).s8(mage));
  EXPECT_TRUE(other.isNear(master, 2));
}

TEST_F(GameMaster, CloakedItIsNeitherSeenNorHurt) {
  Monster& soldier = appears(220, {31, 24});
  // Checked before the cloak, so that the later refusal can only come from the mode.
  EXPECT_TRUE(soldier.mayHurt(master));
  world.ask(master, Message(GMSetMode).s8("Warden").u8(1));
  EXPECT_EQ(last(other, ServerMsgId::PlayerLeave).u16(), master.id);
  EXPECT_FALSE(soldier.mayHurt(master));
}

}  // namespace
}  // namespace sample
