/*
 * Plays small scenes in a World that lives inside the test: a hero enters, sends a request, and
 * the test reads the recorded messages or the state of hero and monster. The clock moves in
 * pass(), in ticks of 50 ms, so a result that takes time needs a pass() before it is checked.
 * asks() first forgets earlier answers of the same id, so a result code belongs to the request
 * just made. count() adds up what a hero was told since the record was last cleared, which is why
 * some scenes clear it right before the step they watch.
 */
#include "sample/Rules.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

// east is the cell next to field in direction 2, so strikes(hero, 2) from field hits whatever
// stands there.
constexpr int clay = 220, boar = 221, post = 223, captain = 225;
constexpr Cell field{42, 28}, east{43, 28}, market{32, 19};

struct Game : Rules {
  int moves(Hero& hero, Cell to) { return asks(hero, Message(ClientMsgId::Move).cell(to), ServerMsgId::MoveResp).u8(); }
  int strikes(Hero& hero, int direction, int skill = 100) {
    return asks(hero, Message(ClientMsgId::Attack).u16(skill).u8(direction), ServerMsgId::AttackResp).u8();
  }
  int casts(Hero& hero, int skill, Cell at) {
    return asks(hero, Message(ClientMsgId::Cast).u16(skill).u8(2).cell(at), ServerMsgId::SkillResp).u8();
  }
};

// From {31, 17} the mage fills the next cell, {33, 17} lies straight behind it, {31, 20} is three
// cells away, {32, 19} is neither straight nor diagonal, and the last two are the hero's own cell
// and the largest coordinates 16 bits can hold. Two cells straight ahead, {31, 19}, are still one
// legal move.
TEST_F(Game, WallsOthersAndLeapsRefuseAMove) {
  Hero& hero = enters(warrior, {31, 17});
  enters(mage, {32, 17});
  for (const Cell to : {Cell{32, 17}, {33, 17}, {30, 17}, {31, 20}, {32, 19}, {31, 17}, {65535, 65535}}) {
    EXPECT_EQ(moves(hero, to), Refused) << to.x << "," << to.y;
    EXPECT_EQ(hero.cell, (Cell{31, 17}));
  }
  EXPECT_EQ(moves(hero, {31, 19}), Done);
}

// The view ends between 15 and 16 cells along x. The two begin 16 apart (42 and 26). At 15 the
// move is told as an arrival and not as a movement, at 14 as a movement, and the step back to 16
// as a departure, which both sides hear.
TEST_F(Game, HeroesAreToldWhatEntersAndLeavesTheirView) {
  Hero &near = enters(warrior, field), &far = enters(mage, {26, 28});
  told.clear();
  ASSERT_EQ(moves(near, {41, 28}), Done);
  EXPECT_EQ(last(far, ServerMsgId::PlayerEnter).u16(), near.id);
  EXPECT_EQ(count(far, ServerMsgId::MoveBroadcast), 0);
  ASSERT_EQ(moves(near, {40, 28}), Done);
  EXPECT_EQ(last(far, ServerMsgId::MoveBroadcast).u16(), near.id);
  ASSERT_EQ(moves(near, field), Done);
  EXPECT_EQ(last(far, ServerMsgId::PlayerLeave).u16(), near.id);
  EXPECT_GE(count(near, ServerMsgId::PlayerLeave), 1);
}

// The door's id is taken from the DoorEnter message the hero got on entering. Ten seconds in the
// doorway bring a single DoorState, the opening: a door does not close on whoever stands in it. It
// is shut again within 100 ms of the hero stepping out.
TEST_F(Game, ADoorOpensAndClosesBehindWhoeverPasses) {
  Hero& hero = enters(warrior, {17, 36});
  EXPECT_EQ(moves(hero, {17, 35}), Refused);
  world.ask(hero, Message(ClientMsgId::OpenGate).u16(last(hero, ServerMsgId::DoorEnter).u16()));
  EXPECT_EQ(moves(hero, {17, 35}), Done);
  pass(10000);
  EXPECT_EQ(count(hero, ServerMsgId::DoorState), 1);
  moves(hero, {17, 36});
  pass(100);
  EXPECT_EQ(moves(hero, {17, 35}), Refused);
}

TEST_F(Game, APetFightsAndFollowsThroughThePassage) {
  Hero& hero = enters(taoist, field);
  ASSERT_EQ(casts(hero, 75, field), Done);
  // The hero never strikes, so the boar's death is the pet's work.
  Monster& prey = appears(boar, {45, 28});
  pass(20000);
  EXPECT_FALSE(prey.isAlive());
  world.carry(hero, {hero.map, {32, 17}});
  // Cleared so that the MonsterChangeOwner counted below comes from the passage and not from the
  // summoning.
  told.clear();
  moves(hero, {32, 16});
  EXPECT_EQ(last(hero, ServerMsgId::EnterMap).s8(), "castle");
  EXPECT_EQ(count(hero, ServerMsgId::MonsterChangeOwner), 1);
}

TEST_F(Game, AKillBringsALevelAndLootAndTheMonsterReturns) {
  Hero &hero = enters(warrior, field), &other = enters(mage, market);
  Monster& monster = appears(clay, east);
  monster.returns = true;
  // The wait of 900 ms lets the next blow be accepted, and ASSERT ends the scene at the first
  // refusal. Forty blows are the limit, so a monster that cannot be killed fails the next check
  // instead of looping forever.
  for (int blows = 0; blows < 40 && monster.isAlive(); ++blows, pass(900)) ASSERT_EQ(strikes(hero, 2), Done);
  ASSERT_FALSE(monster.isAlive());
  EXPECT_EQ(hero.level, 43);
  EXPECT_GT(count(hero, ServerMsgId::MonsterSkillBroadcast), 0) << "it fought back";

  // A reference to the world's own collection, which shrinks with each pickup. The loop below
  // therefore takes the size once and then works on whatever is in front.
  const auto& loot = world.topic<Ground>().all();
  const int64_t gold = hero.gold;
  const int shards = hero.countOf(201);
  // The mage at the market is also far from the loot, yet hears NotYoursYet: ownership is checked
  // before distance.
  EXPECT_EQ(picksUp(other, loot.front()), NotYoursYet);
  EXPECT_EQ(picksUp(hero, loot.front()), TooFar);
  for (size_t left = loot.size(); left > 0; --left) {
    world.carry(hero, loot.front().place());
    EXPECT_EQ(picksUp(hero, loot.front()), Done);
  }
  EXPECT_GT(hero.gold, gold);
  EXPECT_EQ(hero.countOf(201), shards + 1);
  // Long enough for the monster to come back, which returns = true asked for; its full hp is the
  // sign of it.
  pass(21000);
  EXPECT_EQ(monster.hp, monster.hpMax);
}

// Refusals cost nothing: after the cast at nine cells (51 - 42) the mana is still full, and the
// first cast that works takes 5.
TEST_F(Game, RangeCoolDownAndManaRefuseASkill) {
  Hero& hero = enters(mage, field);
  EXPECT_EQ(casts(hero, 74, east), Refused) << "not learnt";
  EXPECT_EQ(casts(hero, 21, {51, 28}), TooFar);
  EXPECT_EQ(hero.mp, hero.mpMax);
  EXPECT_EQ(casts(hero, 21, east), Done);
  EXPECT_EQ(hero.mp, hero.mpMax - 5);
  EXPECT_EQ(casts(hero, 21, east), Refused);
  pass(900);
  // Set after the wait, so that the ticks can't add to it; 4 is one short of the price.
  hero.mp = 4;
  EXPECT_EQ(casts(hero, 21, east), NoMana);
}

TEST_F(Game, EverySkillOfTheSampleHeroesDoesItsWork) {
  using namespace ServerMsgId;
  // Each row names the caster, the skill, a message the skill must cause, and whether the post
  // beside the hero must lose hp.
  const struct {
    const char* hero;
    int skill, message;
    bool hurts;
  } cases[] = {
      {warrior, 5, PlayerMoveFaceBroadcast, true},   {warrior, 6, BufferAdd, false},
      {mage, 21, SkillTrackShellBroadcast, true},    {mage, 24, SkillShellDirectionBroadcast, true},
      {mage, 25, SkillShellBroadcast, true},         {mage, 27, TransferTo, false},
      {mage, 28, SkillShellBroadcast, true},         {mage, 29, TrapLeave, true},
      {mage, 31, MonsterMoveReverse, false},         {mage, 32, BufferAdd, false},
      {taoist, 71, SkillEffectOverBroadcast, false}, {taoist, 73, BufferDelete, true},
      {taoist, 74, SkillTrackShellBroadcast, true},  {taoist, 77, BufferAdd, false},
  };
  for (const auto& [name, skill, message, hurts] : cases) {
    SCOPED_TRACE(skill);
    Hero& hero = enters(name, field);
    Monster& dummy = appears(post, east);
    // Entering sends messages of its own, which must not count for the skill.
    told.clear();
    EXPECT_EQ(casts(hero, skill, east), Done);
    pass(15000);
    EXPECT_GT(count(hero, message), 0);
    // Checks both ways: a skill marked false must leave the post at full hp.
    EXPECT_EQ(dummy.hp < dummy.hpMax, hurts);
    // Monster and hero both go, so the next row starts on an empty field.
    dummy.vanish();
    world.leave(hero);
  }
}

TEST_F(Game, ABlinkLeadsOutOfTheMiddleOfMonsters) {
  Hero& hero = enters(mage, field);
  // Posts fill all eight neighbouring cells, so no ordinary step leads out.
  for (int direction = 0; direction < 8; ++direction) appears(post, ahead(field, direction));
  EXPECT_EQ(casts(hero, 27, field), Done);
  pass(1000);
  EXPECT_GT(hero.cell.Distance(field), 1);
}

// A cast must charge the blade before strike 6 is accepted, and the strike uses the charge up. The
// wait of 1000 ms is longer than the 900 ms that suffice between ordinary blows, so the last
// refusal is not a matter of pace.
TEST_F(Game, ABurningBladeStrikesOnce) {
  Hero& hero = enters(warrior, field);
  EXPECT_EQ(strikes(hero, 2, 6), Refused);
  casts(hero, 6, field);
  EXPECT_EQ(strikes(hero, 2, 6), Done);
  pass(1000);
  EXPECT_EQ(strikes(hero, 2, 6), Refused);
}

TEST_F(Game, HeroesHurtEachOtherOnlyByChoiceAndOutsideTheMarket) {
  Hero &hero = enters(warrior, field), &other = enters(mage, east);
  // Heals the victim first, so each call judges its own blow. The wait lets the blow land and the
  // next one be accepted.
  const auto isHurt = [&] {
    other.hp = other.hpMax;
    strikes(hero, 2);
    pass(900);
    return other.hp < other.hpMax;
  };
  EXPECT_FALSE(isHurt());
  world.ask(hero, Message(ExtRequestId::ChangeAtkMode).u8(int(AttackMode::All)));
  EXPECT_TRUE(isHurt());
  // The mode is still All here, so it is the market that protects.
  world.carry(hero, {hero.map, market});
  world.carry(other, {hero.map, ahead(market, 2)});
  EXPECT_FALSE(isHurt());
}

TEST_F(Game, AHeroIsHuntedDownAndComesBackAtHome) {
  Hero& hero = enters(mage, field);
  const Message reborn(ExtRequestId::Reborn);
  EXPECT_EQ(asks(hero, reborn, ExtNotifyId::RebornResp).u8(), Refused);
  appears(captain, {46, 28});
  pass(20000);
  // The rest makes sense only for a dead hero, who can't move but may now be reborn.
  ASSERT_EQ(hero.hp, 0);
  EXPECT_EQ(moves(hero, {41, 28}), Refused);
  EXPECT_EQ(asks(hero, reborn, ExtNotifyId::RebornResp).u8(), Done);
  pass(20000);
  EXPECT_EQ(hero.cell, market);
  EXPECT_EQ(hero.hp, hero.hpMax);
}

TEST_F(Game, NobodyLeavesInTheMiddleOfAFight) {
  Hero& hero = enters(warrior, field);
  // One wound starts a wait of five seconds: after 4900 ms leaving is refused, after 5000 ms it is
  // granted and the hero is on no map.
  hero.wound(appears(post, east), 100, 1);
  pass(4900);
  EXPECT_EQ(asks(hero, Message(ExtRequestId::Out), ExtNotifyId::Retreat).u8(), Refused);
  EXPECT_TRUE(hero.map);
  pass(100);
  world.ask(hero, Message(ExtRequestId::Out));
  EXPECT_FALSE(hero.map);
}

TEST_F(Game, PotionsAreUsedUpAndRocksGiveOre) {
  Hero& hero = enters(warrior, {46, 36});
  // Single blows may fail or yield nothing; what counts is that 30 of them bring at least one ore.
  for (int blows = 0; blows < 30; ++blows, pass(900)) strikes(hero, 0, 106);
  EXPECT_GT(hero.countOf(205), 0);
  // No tick runs from here to the checks, so nothing else heals: 1 + 200 = 201, and a stack of 99
  // becomes 98.
  hero.hp = 1;
  world.ask(hero, Message(ExtRequestId::UseGoods).u8(Belt).u8(0));
  EXPECT_EQ(hero.hp, 201);
  EXPECT_EQ(hero.goodsAt(Belt, 0).count, 98);
  world.ask(hero, Message(ExtRequestId::UseGoods).u8(Belt).u8(2));
  EXPECT_EQ(hero.cell, market);
}

// With stacks of 99, the first 3951 potions fill 39 slots and put 90 in the last free one. Ten
// more would need a new slot and are refused whole, though 9 of them would fit. Of the 3960 then
// owned, asking for 3961 takes none; taking 100 leaves 3860, which is 38 full stacks and one of
// 98, so one slot is free.
TEST_F(Game, GoodsAreGivenAndTakenWholeOrNotAtAll) {
  Hero& hero = enters(mage, market);
  EXPECT_TRUE(hero.give(Goods::fresh(200, 39 * 99 + 90)));
  EXPECT_FALSE(hero.give(Goods::fresh(200, 10)));
  EXPECT_FALSE(hero.give(Goods::fresh(1000)));
  EXPECT_TRUE(hero.give(Goods::fresh(200, 9)));
  EXPECT_FALSE(hero.take(200, 40 * 99 + 1));
  EXPECT_TRUE(hero.take(200, 100));
  EXPECT_EQ(hero.countOf(200), 39 * 99 - 1);
  EXPECT_EQ(hero.freeSlots(Bag), 1);
}

TEST_F(Game, AWordWithItsNpcEndsATaskOnceAfterTheHunt) {
  constexpr int potion = 12, ring = 1203;
  Hero& hero = enters(mage, market);
  // Speaks to both in a fixed order, since rewards come through talk, and gives what the hero owns
  // afterwards.
  const auto talksToBoth = [&] {
    for (const char* npc : {"Captain Ren", "Old Wu"})
      world.ask(hero, Message(ExtRequestId::NPCRequest).u16(world.topic<Npcs>().named(npc)->id));
    return std::pair(hero.countOf(potion), hero.countOf(ring));
  };
  pass(50);
  const int potions = hero.countOf(potion);
  EXPECT_EQ(talksToBoth(), std::pair(potions + 3, 0));
  for (int boars = 0; boars < 3; ++boars) {
    Monster& prey = appears(boar, east);
    // Kills at once with the hero as the cause, so that it counts for the hunt.
    prey.wound(hero, 0, prey.hp);
  }
  // The first round brings the ring; the second must pay nothing more.
  for (int times = 0; times < 2; ++times) EXPECT_EQ(talksToBoth(), std::pair(potions + 3, 1));

  world.enter(hero);  // its client may have missed that
  Fields list = last(hero, ExtNotifyId::NPCResponse);
  list.u16(), list.s8();
  EXPECT_EQ(engine::Json(list.s16()).value("taskType", 0), 2);
}

TEST_F(Game, AHeroWhoseConnectionBrokeIsSparedAndKept) {
  Hero& hero = enters(warrior, field);
  world.ask(hero, Message(ExtRequestId::SaveUserLocal).u8(1).s8("auto_pick").s16("1"));
  // A hero without a listener counts as disconnected. The captain right beside it has 16 seconds,
  // yet the hero leaves the map with full hp, and its last cell is kept.
  hero.listener = nullptr;
  appears(captain, east);
  pass(16000);
  EXPECT_FALSE(hero.map);
  EXPECT_EQ(hero.hp, hero.hpMax);
  EXPECT_EQ(hero.lastPlace.cell, field);
  told.clear();
  enters(warrior, field);
  // The setting saved before the break must be in the very first message on return.
  EXPECT_NE(told[&hero].front().frame().find(R"({"k":"auto_pick","v":"1"})"), std::string::npos);
}

TEST_F(Game, TownsfolkWalkFightTalkAndFollow) {
  Hero &hero = enters(warrior, {24, 26}), &otto = *world.hero("Big Otto");
  Townsfolk& townsfolk = world.topic<Townsfolk>();
  // Rules holds the townsfolk still; this lets Otto go about his own business.
  townsfolk.dismiss(otto);
  Monster& prey = appears(boar, {16, 27});
  pass(75000);
  EXPECT_FALSE(prey.isAlive());
  EXPECT_GT(count(hero, ServerMsgId::MoveBroadcast), 5);
  EXPECT_EQ(last(hero, ServerMsgId::AttackBroadcast).u16(), otto.id);
  EXPECT_GT(count(hero, ExtNotifyId::ReceiveChatMsg), 0);
  // A leader is all that following needs; the check allows him to lag by two cells.
  townsfolk.errandOf(otto).leader = &hero;
  pass(15000);
  EXPECT_TRUE(otto.isNear(hero, 2));
}

TEST_F(Game, ATopicLetsTownsfolkAnswerWhatTheyAreTold) {
  struct Echo : Topic {
    explicit Echo(World& world) : Topic(world) {
      // The hero handed in is the townsman who was told, so say() speaks with his voice.
      onTownsfolkHear(ExtNotifyId::ReceiveSystemMsg, [](Hero& hero, Fields fields) { hero.say(fields.s16()); });
    }
  } echo(world);
  // The warrior gets the same kind of message as Hazel but belongs to a player, so the handler
  // must not answer for it.
  Hero& hero = enters(warrior, market);
  hero.inform("Only townsfolk answer");
  world.hero("Hazel")->inform("Good day");
  EXPECT_EQ(count(hero, ExtNotifyId::ReceiveChatMsg), 0) << "she takes a moment";
  pass(1000);
  ASSERT_EQ(count(hero, ExtNotifyId::ReceiveChatMsg), 1);
  EXPECT_TRUE(told[&hero].back().frame().ends_with("Good day"));
}

}  // namespace
}  // namespace sample
