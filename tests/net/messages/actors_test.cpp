/*
 * Tells the running game about players, monsters, things on the ground, teams and sieges, and
 * checks what the managers, the map grid and the drawn sheets then hold. Small builders write the
 * fields in wire order, hear() delivers a message, and frame() or pass() lets time go by where the
 * effect shows later. Targets are found by kind and id, so the hero and a monster may share a
 * number. The later tests send duplicates, cut messages, cells off the map, messages without a map
 * and random fields, and expect the game to stay usable.
 */
#include <random>

#include "model/ModelManager.h"
#include "model/team/TeamMember.h"
#include "model/team/TeamModel.h"
#include "net/Dispatch.h"
#include "net/Hearing.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;

namespace {

// The lookups give null for an id that is not there, which the tests use to check that somebody is
// gone.
struct ActorMessages : Hearing {
  static GPlayerRemote* player(int id) { return GPlayerRemoteMgr::getInstance()->findPlayer(uint16_t(id)); }
  static GMonster* monster(int id) { return GMonsterMgr::getInstance()->findMonster(uint16_t(id)); }

  // Joins the names in the order of the list, so one string checks both who is there and the
  // sorting.
  static std::string team() {
    std::string names;
    for (auto& member : GMODEL::models()->getTeamModel()->members()) names += member.name;
    return names;
  }

  GBattleNodeMgr& grid = *GBattleNodeMgr::getInstance();
};

// The last field outranks the fashion in the middle of the message: with 0 the player wears 1121,
// with 1101 he wears that instead.
Message playerEnter(int id, GCell cell, int battleFashion = 0) {
  Message message(Server::PlayerEnter);
  message.u16(id).u16(cell.x).u16(cell.y).u8(2).u8(OccuMagic).u8(SexFemale);
  message.u16(1010).u16(1111).u16(1000).u16(1121).u16(1200).u16(12).u16(0).u32(BUF_POISON_RED).u8(0).s8("Mei");
  message.u16(200).u8(1).u8(PlayActive).u8(1).u8(0).u32(60).u32(80).s8("Watch").u8(1).u8(1);
  return message.u8(1).u8(2).u8(3).u8(4).u8(5).u8(6).u8(7).u16(300).u16(301).u16(battleFashion);
}

Message monsterEnter(int id, int kind, GCell cell) {
  return Message(Server::MonsterEnter).u16(id).u16(kind).u16(cell.x).u16(cell.y).u8(4).u32(0).u8(0).u32(30).s8("Mei");
}

// The last number is the health that remains, not a loss: the 5 before it is never subtracted, so
// a hero told 70 has exactly 70.
Message hurt(int type, int id, uint32_t hp) {
  return Message(Server::SkillHurtBroadcast).u16(100).u8(type).u16(id).u32(5).u32(hp).u8(0).u8(0);
}

}  // namespace

TEST_F(ActorMessages, APlayerComesAsDescribedWalksAndLeaves) {
  hearCut(playerEnter(7, {22, 20}));
  // The map has columns 0 to 63, so 64 is the first one outside and nobody may appear.
  hear(playerEnter(7, {64, 20}));
  EXPECT_FALSE(player(7));

  hear(playerEnter(7, {22, 20}));
  hear(playerEnter(8, {22, 22}, 1101));
  auto* mei = player(7);
  ASSERT_TRUE(mei && player(8));
  EXPECT_EQ(mei->getName() + mei->getGuildName(), "MeiWatch");
  EXPECT_THAT((std::array<int, 11>{mei->weaponGoodsId, mei->armorGoodsId, mei->fashionArmorGoodsId, mei->pkValue,
                                   mei->hp, mei->hpMax, mei->transmigration, mei->official, mei->xuelongLv, mei->killer,
                                   player(8)->fashionArmorGoodsId}),
              ElementsAre(1010, 1111, 1121, 200, 60, 80, 1, 2, 7, 300, 1101));
  EXPECT_TRUE(mei->hasPoisonBuffer());
  // The sheet is looked for only after a frame has been drawn.
  frame();
  EXPECT_FALSE(shown("mage_woman").empty());

  // The -1 travels as 65535, far off the map. That step must be dropped, leaving the player on 23
  // where the first one took him.
  for (int x : {23, -1}) hear(Message(Server::MoveBroadcast).u16(7).u16(x).u16(20).u8(2));
  pass(2);
  EXPECT_EQ(mei->getPosition(), (GCell{23, 20}));
  hear(Message(Server::PlayerLeave).u16(7));
  EXPECT_FALSE(player(7));
}

TEST_F(ActorMessages, AnIdMeansTheHeroAnotherPlayerOrNobody) {
  addPlayer(7, {22, 20});
  // The values are offset by the id, so a message that reaches the wrong one shows: the hero gets
  // 41 health and player 7 gets 47. For id 9 there is nobody, and the messages only have to be
  // survived.
  for (auto [id, who] : {std::pair<int, GPlayer*>{1, &hero}, {7, player(7)}, {9, nullptr}}) {
    hear(Message(Server::PlayerHPMaxchange).u16(id).u32(40 + id).u32(50 + id));
    hear(Message(Server::PlayerLevelchange).u16(id).u16(30 + id));
    hear(Message(Server::PKValNotify).u16(id).u16(300 + id));
    hear(Message(Server::PlayerNameChanged).u16(id).s8("whatever").s8("Bo"));
    hear(Message(Server::TransferTo).u16(id).u16(25).u16(20 + id).u8(0).u8(0));
    hear(extended(Notify::LuaAttrNotify).u16(id).s8("").s8("killer").u16(400 + id));
    hear(extended(Notify::OccuChangedBroadcast).u16(id).u8(OccuTaoist));
    hear(Message(Server::ActivePlayer).u16(id).u8(PlayHidden));
    if (!who) continue;
    EXPECT_THAT((std::array<int, 5>{who->hp, who->hpMax, who->level, who->pkValue, who->killer}),
                ElementsAre(40 + id, 50 + id, 30 + id, 300 + id, 400 + id));
    EXPECT_EQ(who->getName(), "Bo");
    EXPECT_EQ(who->getPosition(), (GCell{25, 20 + id}));
    // The change of occupation takes effect on the hero alone, the play mode on the other player
    // alone.
    EXPECT_EQ(who->occupation, who == &hero ? OccuTaoist : OccuWarrior);
    EXPECT_EQ(who->playMode, who == &hero ? PlayActive : PlayHidden);
  }
  // Looked at again after the round for id 9, which must not have fallen back on the hero.
  EXPECT_EQ(hero.hp, 41);
}

TEST_F(ActorMessages, MonstersNeedAKnownKindAndACellOfTheMap) {
  // First an unknown kind, then row 48, the first one below a map whose rows end at 47.
  hear(monsterEnter(1, 9999, {22, 20}));
  hear(monsterEnter(1, 221, {22, 48}));
  EXPECT_FALSE(monster(1));

  hear(monsterEnter(1, 221, {22, 20}));
  ASSERT_TRUE(monster(1));
  EXPECT_EQ(monster(1)->ascription, "Mei");
  hear(Message(Server::MonsterChangeOwner).u16(1).s8("Bo").u16(2));
  EXPECT_EQ(monster(1)->getOwner(), "Bo");
  hear(Message(Server::MonsterMove).u16(1).u16(23).u16(21).u8(3));
  // The step is walked over several frames, so the new cell is not reached at once. Death, further
  // down, is awaited in the same way.
  EXPECT_TRUE(until([] { return monster(1)->getPosition() == GCell{23, 21}; }));

  hear(hurt(MAP_OBJ_MONSTER, 1, 0));
  ASSERT_TRUE(until([] { return monster(1)->dead; }));
  hear(Message(Server::AscriptionChanged).u16(1).s8("Bo"));
  EXPECT_EQ(monster(1)->ascription, "Mei") << "the dead stay whose they were";
}

// Hero and monster both have id 1, so only the kind in the message tells them apart. The hurt for
// an NPC of that id must touch neither.
TEST_F(ActorMessages, HurtsAndEffectsGoByKindAndId) {
  addMonster(1, {22, 20}, 221, 30);
  hear(hurt(MAP_OBJ_PLAYER, 1, 70));
  hear(hurt(MAP_OBJ_MONSTER, 1, 20));
  hear(hurt(MAP_OBJ_NPC, 1, 1));
  EXPECT_EQ(hero.hp, 70);
  EXPECT_EQ(monster(1)->hp, 20);

  hear(Message(Server::BufferAdd).u8(MAP_OBJ_MONSTER).u16(1).u32(BUF_POISON_GREEN).u32(5));
  EXPECT_TRUE(monster(1)->hasPoisonBuffer() && !hero.hasPoisonBuffer());
  hear(Message(Server::BufferDelete).u8(MAP_OBJ_MONSTER).u16(1).u32(BUF_POISON_GREEN));
  EXPECT_FALSE(monster(1)->hasPoisonBuffer());
}

TEST_F(ActorMessages, ACastFacesWhatItIsAimedAtOnceItIsWhole) {
  auto* caster = addPlayer(7, {22, 20});
  const auto cast = [](int aim) { return Message(Server::SkillBroadcast).u16(7).u16(21).u8(aim).u16(1); };
  // How the target is given depends on the third field: 1 is followed by a direction, 2 by a cell,
  // 3 by a cell with a kind and an id. From {22, 20}, the cell {25, 20} lies towards 2 and {22,
  // 15} towards 0.
  const std::pair<Message, GDirection> cases[] = {
      {cast(1).u8(6), 6}, {cast(2).u16(25).u16(20), 2}, {cast(3).u16(22).u16(15).u8(3).u16(9), 0}};
  for (auto& [message, direction] : cases) {
    hearCut(message);
    // Even a message that lacks only its last byte must not turn the caster.
    EXPECT_NE(caster->getDirection(), direction);
    hear(message);
    EXPECT_EQ(caster->getDirection(), direction);
    // Lets the cast run out before the next one.
    pass(2);
  }
}

TEST_F(ActorMessages, ThingsStandOnTheirCellsUntilTheyLeave) {
  const auto thing = [](int id) { return Message(id).u16(5); };
  // Pairs of entering and leaving, all with id 5 on the same cell, so one count serves every kind
  // of thing.
  const std::pair<Message, Message> cases[] = {
      {thing(Server::GoodsEnter).u16(22).u16(23).u8(0).u16(10).u16(1), thing(Server::GoodsLeave)},
      {thing(Server::TrapEnter).u16(29).u16(22).u16(23).u16(1), thing(Server::TrapLeave)},
      {thing(Server::NPCEnter).s8("Wu").s8("merchant").s8("hello").u16(22).u16(23), thing(Server::NPCLeave)},
      {thing(Server::DoorEnter).u16(22).u16(23).u8(0), thing(Server::DoorLeave)},
      {extended(Notify::TGStallOnline).u16(5).s8("Bo").s8("Herbs").u16(22).u16(23).u8(4).u16(0).u32(0).u8(1).u8(1),
       extended(Notify::TGStallOffline).u16(5)}};
  // Adds up all five lists of the cell, so a thing that lands in a wrong list or stays behind is
  // noticed as well.
  const auto count = [this] {
    auto* at = grid.getBattleNode(22, 23);
    return at ? at->goods.size() + at->traps.size() + at->npcs.size() + at->doors.size() + at->stalls.size() : 0;
  };
  for (auto& [enter, leave] : cases) {
    hear(enter);
    EXPECT_EQ(count(), 1u) << &enter - &cases->first;
    hear(leave);
    EXPECT_EQ(count(), 0u);
  }

  // A door that enters with state 0 blocks its cell; state 1 opens it.
  hear(cases[3].first);
  EXPECT_TRUE(grid.getNodeBlocked(22, 23));
  hear(thing(Server::DoorState).u8(1));
  EXPECT_FALSE(grid.getNodeBlocked(22, 23));
}

TEST_F(ActorMessages, ATeamListsItsMasterThenThoseOnline) {
  const auto list = [](int count) { return Message(Server::TeamNotify).u16(1).u8(0).u8(count); };
  // The first in the list, a, keeps its place in spite of its 0. Then c with 1 moves ahead of b
  // with 0, and d with 2 stays last.
  hear(list(4).s8("a").u8(0).s8("b").u8(0).s8("c").u8(1).s8("d").u8(2));
  EXPECT_EQ(team(), "acbd");
  // An empty list dissolves the team rather than being ignored.
  hear(list(0));
  EXPECT_EQ(team(), "");
}

TEST_F(ActorMessages, ASiegeNamesItsGuildsUntilItEnds) {
  // The first name and the two of the counted list are taken as guilds; the strings x and y
  // between them are not.
  hear(Message(Server::QRNStartNotify).s8("Keep").s8("x").s8("y").u16(2).s8("Watch").s8("Wolves"));
  EXPECT_THAT(scene().castleState.guilds, ElementsAre("Keep", "Watch", "Wolves"));
  EXPECT_TRUE(scene().castleState.inQRNWar("Watch"));
  hear(Message(Server::QRNStopNotify));
  EXPECT_FALSE(scene().castleState.inQRNWar("Watch"));
}

// Bad input

TEST_F(ActorMessages, WhoEntersTwiceIsThereOnceAndWhoLeavesTwiceIsLogged) {
  // Each row has the message for leaving, two entries with the same id on different cells, and
  // part of the name of the sheet to count.
  const std::tuple<int, Message, Message, const char*> cases[] = {
      {Server::PlayerLeave, playerEnter(7, {22, 20}), playerEnter(7, {24, 20}), "Role/png_mage"},
      {Server::MonsterLeave, monsterEnter(7, 221, {22, 20}), monsterEnter(7, 221, {24, 20}), "Monster/"}};
  for (auto& [leave, first, second, sheet] : cases) {
    // The log grows over both rounds, so only the difference to these counts is checked.
    const int twice = log.count("already exist"), unknown = log.count("not exist");
    hear(first), frame(), hear(second), frame();
    EXPECT_EQ(shown(sheet).size(), 1u) << sheet;
    // Exactly one of the two cells is blocked: an entry that is repeated must not leave a second
    // obstacle behind.
    EXPECT_NE(grid.getNodeBlocked(22, 20), grid.getNodeBlocked(24, 20));
    // The first message removes him, the second finds nobody and is the one that gets logged.
    hear(Message(leave).u16(7)), hear(Message(leave).u16(7)), frame();
    EXPECT_TRUE(shown(sheet).empty());
    EXPECT_FALSE(grid.getNodeBlocked(22, 20) || grid.getNodeBlocked(24, 20));
    EXPECT_EQ(log.count("already exist"), twice + 1);
    EXPECT_EQ(log.count("not exist"), unknown + 1);
  }
}

TEST_F(ActorMessages, WhatIsCutShortOrLeadsOffTheMapChangesNothing) {
  hear(playerEnter(7, {22, 20}));
  hear(monsterEnter(7, 221, {24, 20}));
  // Every message here puts somebody on a cell: player 7, the hero with id 1, monster 7, and last
  // a new monster 8 that must not come into being.
  const auto moves = [](GCell to) {
    return std::array{Message(Server::MoveBroadcast).u16(7).cell(to).u8(4),
                      Message(Server::PlayerMoveReverseBroadcast).u16(1).cell(to).u8(4),
                      Message(Server::TransferTo).u16(1).cell(to).u8(0).u8(0),
                      Message(Server::MonsterMove).u16(7).cell(to).u8(4),
                      Message(Server::MonsterMoveReverse).u16(7).cell(to).u8(4),
                      Message(Server::MonsterTransfer).u16(7).cell(to).u8(0).u8(4),
                      monsterEnter(8, 221, to)};
  };
  // The cut messages name a good cell, so only their length can stop them. The whole ones name row
  // 48, so only the cell can.
  for (auto& message : moves({23, 21})) hearCut(message);
  for (auto& message : moves({23, 48})) hear(message);
  hearCut(hurt(MAP_OBJ_PLAYER, 1, 0));
  hearCut(hurt(MAP_OBJ_MONSTER, 7, 0));
  // Time for a walk or a death that was wrongly begun to become visible.
  pass(2);
  EXPECT_THAT((std::array{hero.getPosition(), player(7)->getPosition(), monster(7)->getPosition()}),
              ElementsAre(start, GCell{22, 20}, GCell{24, 20}));
  EXPECT_FALSE(hero.dead || monster(7)->dead || monster(8));
  // One line for each of the seven whole messages; the cut ones add none.
  EXPECT_EQ(log.count("is not on the map"), 7);
}

TEST_F(ActorMessages, NoAnswerAndNoEntryPutsTheHeroOutsideTheMap) {
  // The answer comes 0.2 seconds into a step and names column 300. Whatever its result says, the
  // hero goes back to where he began and must be able to walk again.
  for (int result : {0, 1}) {
    hero.goMove(2);
    pass(0.2f);
    hear(Message(Server::MoveResp).u8(result).cell({300, 20}).u8(0));
    pass(1);
    EXPECT_EQ(hero.getPosition(), start);
    EXPECT_TRUE(hero.canMove());
  }
  // Entering a map needs some position, so here the column is not refused but brought to the last
  // one, 63.
  enterMap({}, {300, 20});
  EXPECT_EQ(hero.getPosition(), GCell(63, 20));
}

TEST_F(ActorMessages, ThoseAnnouncedWhileThereIsNoUsableMapDoNotReachTheNext) {
  engine::Data cut = MadeUpMap{}.file();
  // Half a file: the map is found, but cannot be used.
  cut.resize(cut.size() / 2);
  files.addMap("cut", cut);
  // No map at all, one whose file is cut, and one whose file has not arrived yet.
  const std::function<void()> cases[] = {[this] { scene().leaveMap(); },
                                         [this] { scene().enterMap("cut", "Cut", 20, 20, 4); },
                                         [this] { files.withhold("Map/"), enterMap({}); }};
  for (auto& loseTheMap : cases) {
    // Monster 2 is there before the map is lost, so the later messages about it concern somebody
    // who was known once.
    hear(monsterEnter(2, 221, {22, 22}));
    loseTheMap();
    hear(playerEnter(7, {22, 20}));
    hear(monsterEnter(7, 221, {24, 20}));
    hear(Message(Server::MonsterMove).u16(2).cell({23, 22}).u8(2));
    hear(hurt(MAP_OBJ_MONSTER, 2, 0));
    hear(Message(Server::TransferTo).u16(1).cell({25, 25}).u8(0).u8(0));
    tap({23, 23});
    pass(1);

    // Lets the withheld file arrive before the next map is entered. After that only the new entry
    // may count: the hero stands on {5, 5}, not on the {25, 25} of the transfer or the tapped {23,
    // 23}.
    files.deliver();
    enterMap({}, {5, 5});
    frame();
    EXPECT_EQ(hero.getPosition(), (GCell{5, 5}));
    EXPECT_FALSE(player(7) || monster(7) || monster(2));
    EXPECT_TRUE(shown("Monster/").empty());
  }
}

TEST_F(ActorMessages, AFightGoesOnWhenNoSheetEverArrives) {
  // Positions and deaths must not wait for pictures: both walks and the death have to finish
  // although these sheets are held back.
  for (const char* folder : {"Role/", "Monster/", "Skill/", "Weapon/"}) files.withhold(folder);
  hear(playerEnter(7, {22, 20}));
  hear(monsterEnter(7, 221, {24, 20}));
  hear(Message(Server::SkillBroadcast).u16(7).u16(21).u8(1).u16(1).u8(2));
  hear(Message(Server::MoveBroadcast).u16(7).cell({23, 20}).u8(2));
  hear(Message(Server::MonsterSkillBroadcast).u16(7).u16(100).u8(1).u8(6));
  hear(Message(Server::MonsterMove).u16(7).cell({25, 20}).u8(2));
  hear(hurt(MAP_OBJ_MONSTER, 7, 0));
  EXPECT_TRUE(until([this] {
    files.giveUp("");
    return player(7)->getPosition() == GCell{23, 20} && monster(7)->getPosition() == GCell{25, 20} && monster(7)->dead;
  }));
}

/// Small numbers, so that most messages mean somebody who is there, and directions run past the eight.
TEST_F(ActorMessages, NonsenseAboutThoseWhoAreThereDoesNoHarm) {
  // Starts from the fixed default seed, so every run with the same number of rounds sends the same
  // messages and a failure can be repeated.
  std::mt19937 random;
  const char* wanted = getenv("GARBAGE_ROUNDS");
  for (int round = 0; round < (wanted ? atoi(wanted) : 30); ++round) {
    // In every ten rounds the last one runs without a map; the next begins by entering it again.
    if (round % 10 == 9) scene().leaveMap();
    if (round % 10 == 0) enterMap({}, {5, 5});
    // Announced anew in every round, because random messages may have removed or killed them.
    for (int id : {2, 3}) hear(playerEnter(id, {id, 3})), hear(monsterEnter(id, 220 + id, {id, 4}));
    for (int count = 0; count < 300; ++count) {
      // Takes ids from PlayerEnter up to the one before AscriptionChanged.
      Message message(Server::PlayerEnter + int(random() % (Server::AscriptionChanged - Server::PlayerEnter)));
      for (int field = 0; field < 12; ++field) {
        // About two of three values are below 4 and often hit the ids 2 and 3; the others reach
        // 11, past the last direction 7.
        const int value = int(random() % (random() % 3 ? 4 : 12));
        // Three of four fields are two bytes wide. The single bytes are 255 once in eight times,
        // to try the largest count or length.
        random() % 4 ? message.u16(value) : message.u8(random() % 8 ? value : 255);
      }
      hear(message);
      if (count % 10 == 0) frame();
    }
  }
  // After all that, a fresh map and an ordinary monster must still work.
  enterMap({});
  hear(monsterEnter(1, 221, {22, 20}));
  EXPECT_TRUE(monster(1));
}
