// The line fails in the middle of what the hero does. Afterwards it can act, and the screen agrees with the server.
#include "BadLineHero.h"
#include "BadLineWire.h"
#include "Trial.h"
#include "net/GNetWorkMgr.h"
#include "res/GResMgr.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/npc/Npcs.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"

using GCORE::GCell;
using sample::Bag;
using sample::Port;

namespace {

constexpr int clay = 220, strangers[] = {224, 225, 222};  // kinds of monsters
constexpr int jade = 204, firstSpareSlot = 9;
constexpr int up = 0, down = 4;
constexpr GCell meadow{36, 26};  // nobody lives there

auto& shownHero() { return *GCORE::GPlayerHost::getInstance(); }

struct BadLine : Trial {
  /// Each goes to its place on a sound line, lets the line go bad, and answers whether the server saw the deed begin.
  struct Deed {
    const char* name;
    bool (BadLine::*play)();
    // The upper bound from which anyPlanFor() draws the request that the mishap follows.
    int requests;  // about so many it takes
    int played = 0, begun = 0, struck = 0;
  };

  void goesTo(GCell cell, const char* map = "Cloud Pass") {
    // The server moves the hero, and the client then gets time to follow before the line goes bad.
    world.carry(real, {world.map(map), cell});
    player.lets(0.6f);
  }

  sample::Monster& meets(int kind) {
    // Two cells from the hero, and noted in `met` so that getsItsLineBack() can take it off the
    // map.
    return *met.emplace_back(world.topic<sample::Monsters>().spawn(kind, {real.map, real.cell.moved(2, 2)}));
  }

  bool fights() {
    goesTo(meadow);
    sample::Monster& enemy = meets(clay);
    player.lets(0.2f);
    wire.follow(plan);
    for (int blow = 0; blow < 3 && enemy.isAlive(); ++blow) {
      hero.attacks(enemy);
      // Given by the server while the line may already be failing, so that differences() has an
      // effect to compare.
      if (blow == 0) real.addEffect(oneIn(2) ? sample::Poisoned : sample::Paralysed, 1);
      player.lets(0.7f);
    }
    // Judged by the server's books: life lost on either side shows that at least one blow was
    // struck.
    return enemy.hp < enemy.hpMax || real.hp < real.hpMax;
  }

  bool dies() {
    goesTo(meadow);
    sample::Monster& enemy = meets(clay);
    enemy.powers.attack = {9000, 9000};
    // Deaths are counted because the hero may be alive again by the end, and its life would then
    // tell nothing.
    const int deaths = real.deaths;
    player.lets(0.2f);
    wire.follow(plan);
    hero.attacks(enemy);
    hero.comesBackToLife();
    return real.deaths > deaths;
  }

  bool trades() {
    sample::Hero& pedlar = *world.hero("Pedlar Jun");
    // The pedlar's bag is reset to a single jade in slot 0, so what earlier rounds traded away or
    // brought in doesn't matter.
    for (int slot = 0; slot < pedlar.slots(Bag); ++slot)
      pedlar.put(Bag, slot, slot ? sample::Goods() : sample::Goods(jade, 1));
    goesTo(pedlar.cell.moved(up));
    player.lets(1.2f);  // until they look at each other
    wire.follow(plan);
    return hero.tradesWithWhomItFaces(!oneIn(4));
  }

  bool buysForGold() {
    const GCell pedlar = world.topic<sample::Npcs>().named("Pedlar Lin")->cell;
    goesTo({pedlar.x - 2, pedlar.y + 1});
    const int64_t gold = real.gold;
    wire.follow(plan);
    hero.buysFromThePedlar();
    return real.gold < gold;
  }

  bool buysForGems() {
    const int64_t gems = real.gems;
    wire.follow(plan);
    hero.buysInTheMall();
    return real.gems < gems;
  }

  bool sortsItsBag() {
    hero.opensBag();
    const auto before = real.carried(Bag);
    wire.follow(plan);
    // Slots 0, 1 and 2 go to 9, 10 and 11.
    for (int move = 0; move < 3; ++move) hero.movesGoods(move, firstSpareSlot + move);
    return real.carried(Bag) != before;
  }

  bool changesTheMap() {
    // The way depends on the map where the last round ended, so the hero goes back and forth
    // between the two.
    const bool outward = real.map->name() == "Cloud Pass";
    outward ? goesTo({32, 18}) : goesTo({23, 39}, "Grey Keep");
    // Taken after goesTo(), so only the hero's own steps can count as a change of map.
    const sample::Map* before = real.map;
    wire.follow(plan);
    for (int step = 0; step < 3; ++step) hero.steps(outward ? up : down), player.lets(0.7f);
    return real.map != before;
  }

  /// The download server goes away, and the device has no copies left of the pictures of monsters and maps.
  void losesDownloads() {
    player.server().refuse(Port::http);
    using Group = GRES::GResGroupType;
    for (const Group group : {Group::Monster, Group::Map})
      for (const auto& [name, unit] : GRES::GResMgr::getInstance()->getResGroup(int(group))->units())
        if (unit->state == GRES::GResState::Loaded) unit->deleteFile(), unit->idleSince = 0;
    player.lets(0.1f);  // what nobody uses is forgotten
  }

  bool meetsAStranger() {
    goesTo(meadow);
    losesDownloads();
    // The kinds take turns: 224, 225, 222, then 224 again. With only one, its picture might still
    // be in use.
    sample::Monster& stranger = meets(strangers[strangersMet++ % std::size(strangers)]);
    stranger.powers.attack = {};
    // With no attack and this much life, neither side dies before the picture has had its chance
    // to come.
    stranger.hp = stranger.hpMax = 1'000'000;
    player.lets(0.2f);
    wire.follow(plan);
    hero.attacks(stranger);
    player.lets(2);
    // The deed has begun only if the client really lacks the picture; one already loaded would
    // prove nothing.
    return !isDrawn(stranger);
  }

  static bool isDrawn(const sample::Monster& monster) {
    const auto* seen = GCORE::GMonsterMgr::getInstance()->findMonster(uint16_t(monster.id));
    return seen && seen->getResColthes() && seen->getResColthes()->state == GRES::GResState::Loaded;
  }

  BadLineWire::Plan anyPlanFor(const Deed& deed) {
    // Mishaps is the number of kinds and not a kind itself, hence one less.
    return {.mishap = BadLineWire::Mishap(between(0, BadLineWire::Mishaps - 1)),
            .afterRequests = between(1, deed.requests),
            .afterFrames = oneIn(2) ? between(0, 1) : between(2, 40),
            .lasts = between(100, oneIn(6) ? 25'000 : 7000),  // the server keeps a hero for 15 seconds
            .bytes = between(1, 4000),
            .isLate = oneIn(2)};
  }

  void packs() {
    for (int slot = 0; slot < real.slots(Bag); ++slot)
      if (real.goodsAt(Bag, slot) != packed[size_t(slot)]) real.put(Bag, slot, packed[size_t(slot)]);
    if (real.gold < 10'000) real.addGold(100'000);
    if (real.gems < 100) real.addGems(1000);
  }

  void getsItsLineBack() {
    player.waitsUntil([this] { return wire.isOver(); });
    // Needed even if the mishap never struck: isOver() is true then too, and the plan would
    // otherwise still strike during the checks.
    wire.mend();
    player.server().refuse(Port::http, false);
    const auto* line = GNET::GNetWorkMgr::getInstance();
    player.waitsUntil([&] { return line->isOnline() && !line->isLineLost() && !real.isCutOff(); }, 12);
    player.lets(0.6f);  // for what was on its way
    // The exchange empties `met`, so no monster is handled again in a later round.
    for (sample::Monster* monster : std::exchange(met, {})) {
      // A stranger's picture can be fetched only now that the download server is back. The dead
      // and those out of sight aren't waited for.
      player.waitsUntil([&] { return !monster->isAlive() || !real.isNear(*monster, 6) || isDrawn(*monster); }, 60);
      if (monster->map) monster->map->remove(*monster);
    }
  }

  void agreesWithTheServer() {
    if (!real.isAlive()) hero.comesBackToLife(), player.lets(0.6f);
    ASSERT_TRUE(real.isAlive()) << "it can't come back to life";
    hero.dismissesMessages();
    hero.opensBag();
    // A hero still walking on the screen would differ from the server's cell without anything
    // being wrong.
    player.waitsUntil([] { return !shownHero().moveFlag; }, 10);
    // Its result is left aside; the next line reads the differences anew and shows them if there
    // are any.
    hero.waitsAWhile([this] { return hero.differences().empty(); }, 0.3f);  // the last word may be on its way
    EXPECT_EQ(hero.differences(), "");
  }

  void canAct() {
    hero.closesWindows();
    EXPECT_FALSE(hero.seesATrade()) << "the trade doesn't end";
    const GCell before = real.cell;
    // Starts in any of the eight directions and turns on by one, 7 being followed by 0, until the
    // server has moved the hero.
    for (int turn = 0, way = between(0, 7); turn < 8 && real.cell == before; ++turn, way = (way + 1) % 8) {
      const GCell aim = before.moved(GCORE::GDirection(way), 3);
      const auto isFree = [this](GCell cell) { return real.map->isFree(cell); };
      // Figures rise above the cell they stand on, so one or two cells below the aim must be free
      // as well, or the tap would hit a figure there.
      if (!std::ranges::all_of(
              std::array{before.moved(GCORE::GDirection(way)), aim, aim.moved(down), aim.moved(down, 2)}, isFree))
        continue;  // the tap would be for whoever stands there
      hero.steps(way);
      hero.waitsAWhile([&] { return real.cell != before; }, 0.5f);
    }
    EXPECT_NE(real.cell, before) << "it can't walk";
    // Lets the step come to its end, so the next round starts with a hero at rest.
    player.waitsUntil([this] { return shownHero().getPosition() == real.cell && shownHero().canAction(); }, 3);
  }

  void plays(Deed& deed) {
    packs();
    plan = anyPlanFor(deed);
    // The stranger's deed loses the downloads by itself; a map change does so in one of three
    // rounds.
    const bool withoutDownloads = deed.play == &BadLine::changesTheMap && oneIn(3);
    SCOPED_TRACE("round " + std::to_string(round) + ", " + deed.name + ": " + plan.describe() +
                 (withoutDownloads ? ", without downloads" : ""));
    if (withoutDownloads) losesDownloads();
    deed.begun += (this->*deed.play)();
    // Read right after the deed, so only a mishap that struck during it counts.
    deed.struck += wire.hasStruck();
    ++deed.played;
    getsItsLineBack();
    // Each check builds on the one before, so the first failure skips the rest and a picture of
    // the screen is taken.
    if (!HasFailure()) agreesWithTheServer();
    if (!HasFailure()) canAct();
    if (HasFailure()) player.photographs("afterwards");
  }

  // The order of these members matters. The hero logs in first, the references point into it, and
  // `packed` keeps the bag as it was before any deed. `wire` is destroyed before `hero`, so it can
  // still give the player its own frame hook back.
  BadLineHero hero{GetParam()};
  Player& player = hero.player;
  sample::World& world = hero.world;
  sample::Hero& real = hero.real;
  const std::vector<sample::Goods> packed = real.carried(Bag);
  BadLineWire wire{player};
  BadLineWire::Plan plan;
  std::vector<sample::Monster*> met;
  size_t strangersMet = 0;
  // The first six rounds take the first six deeds in turn; mall and bag come up only from the
  // seventh round on, by draw.
  std::vector<Deed> deeds{{"fight", &BadLine::fights, 3},         {"trade", &BadLine::trades, 5},
                          {"purchase", &BadLine::buysForGold, 4}, {"map change", &BadLine::changesTheMap, 2},
                          {"death", &BadLine::dies, 2},           {"stranger", &BadLine::meetsAStranger, 1},
                          {"mall", &BadLine::buysForGems, 2},     {"bag", &BadLine::sortsItsBag, 2}};
};

TEST_P(BadLine, TheHeroCanActAfterwardsAndTheBooksAgree) {
  world.leave(*world.hero("Hazel"));  // she strolls in between
  constexpr int briefRounds = 6;      // the first deeds, in their order
  while (goesOn(briefRounds))
    plays(deeds[size_t(round <= briefRounds ? round - 1 : between(0, int(deeds.size()) - 1))]);

  int begun = 0, struck = 0;
  for (const Deed& deed : deeds) {
    std::printf("%-10s played %d, begun %d, struck %d\n", deed.name, deed.played, deed.begun, deed.struck);
    begun += deed.begun, struck += deed.struck;
  }
  // `round` is one ahead of the last round played when the loop ends.
  const int rounds = round - 1;
  std::printf("%d rounds, %d reconnects\n", rounds, wire.returns);
  // Guards against a trial that passes because nothing happened: of six rounds, two deeds must
  // have begun, four mishaps struck, and the client asked twice to be let in again.
  EXPECT_GE(begun, rounds / 3);
  EXPECT_GE(struck, rounds * 2 / 3);
  EXPECT_GE(wire.returns, rounds / 3);
}

FOR_ALL_FAMILIES(BadLine);

}  // namespace
