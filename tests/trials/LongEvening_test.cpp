// Hours of play leave the client holding what it held after ten minutes. With any TRIAL_MINUTES the evening lasts two
// hours of the held clock, and longer if those real minutes are not over by then.
#include <iostream>

#include "LongEveningStock.h"
#include "Trial.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "sample/server/npc/Npcs.h"
#include "sample/server/town/Townsfolk.h"
#include "world/GGameMgr.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

using engine::Clock::now;

/// An evening is made of laps. The first ones begin at the list of heroes; the others are one long sitting, so that
/// what piles up in the scene is seen as well as what outlives it.
struct Plan {
  int lapSeconds, laps;
  int firstLaps;  // after these the stock is taken that the last one is held against
  int grounds, heroes;
  int outings;  // the heroes take turns: so many that both stocks are taken with the same one
};
constexpr Plan briefPlan{.lapSeconds = 25, .laps = 3, .firstLaps = 1, .grounds = 2, .heroes = 1, .outings = 1},
    wholePlan{.lapSeconds = 300, .laps = 24, .firstLaps = 2, .grounds = 5, .heroes = 2, .outings = 11};
constexpr const char* heroes[] = {"沈青", "兰"};

struct Spot {
  const char* map;
  GCORE::GCell cell;
};
/// The boars come late: they end a task, whose row then blinks with pictures that a brief first lap might not load.
constexpr Spot huntingGrounds[] = {{"Cloud Pass", {45, 28}},
                                   {"Grey Keep", {13, 29}},
                                   {"Cloud Pass", {22, 27}},
                                   {"Grey Keep", {34, 29}},
                                   {"Cloud Pass", {33, 39}}};

struct Controls {
  std::vector<std::string> windows;  // their buttons, the bag's first
  std::string menu;                  // brings out the buttons that are hidden, or puts them away
  std::string leave;
};
const std::map<std::string, Controls> controlsOf = {
    {"touch",
     {{"panelBag", "statePanel/panel1", "bottom/panel/panel2", "bottom/panel/panel4", "bottom/panel/panel5"},
      "statePanel/panel2",
      "but_out"}},
    {"desktop",
     {{"rightPanel/layer3", "rightPanel/layer2", "middleLayer/layer3", "rightPanel/layer1", "layerRank"},
      "",
      "middleLayer/layer6"}},
    {"classic",
     {{"mainBar/bag", "mainBar/state", "mainBar/friends", "mainBar/shop", "mainBar/rank"}, "", "mainBar/out"}},
    {"classic-touch",
     {{"func_bag", "func_role", "func_friend", "func_shop", "func_rank", "func_set"}, "func_fun", "leave"}}};

/// These buttons close their windows too, which are known by something in them.
const std::map<std::string, std::string> withoutCloseButton = {
    {"mainBar/bag", "bag/coins"}, {"func_bag", "bag/coins"}, {"mainBar/state", "signs"}, {"func_role", "signs"}};

struct LongEvening : Trial {
  const Plan plan = minutes > 0 ? wholePlan : briefPlan;
  const Controls& controls = controlsOf.at(GetParam());
  const bool isClassic = std::string_view(GetParam()).starts_with("classic");
  const bool byTouch = std::string_view(GetParam()).ends_with("touch");
  Player player{{.family = GetParam()}};
  sample::World& world = player.server().world();
  sample::Hero* hero = nullptr;

  struct Traveller {
    sample::Hero& hero;
    sample::Townsfolk::Errand& errand;
  };
  std::vector<Traveller> travellers;
  struct {
    int kills = 0, visitors = 0, maps = 0, windows = 0, outings = 0;
  } seen;

  // The others

  void hiresTravellers() {
    auto& townsfolk = world.topic<sample::Townsfolk>();
    for (const char* model : {"Hazel", "Tom Reed", "Wren", "Big Otto", "Ember"}) {
      engine::Json description = world.hero(model)->description;
      description.set("name", std::string(model) + "'s twin");
      description.set("invites", false);
      sample::Hero& twin = townsfolk.add(description);
      travellers.push_back({twin, townsfolk.errandOf(twin)});
      world.leave(twin);
    }
    world.leave(*world.hero("Big Otto"));  // his invitation would wait for an answer
  }

  /// Nobody comes twice under one name or number, so whatever is kept by these piles up.
  void somebodyComesOrGoes() {
    const Traveller& traveller = anyOf(travellers);
    if (traveller.hero.map) return world.leave(traveller.hero);
    traveller.hero.id = 1000 + ++seen.visitors % 60000;
    traveller.hero.name = "Guest " + std::to_string(seen.visitors);
    traveller.hero.hp = traveller.hero.hpMax;
    traveller.hero.lastPlace = hero->place();
    traveller.errand = {hero->place(), 4};
    world.enter(traveller.hero);
    traveller.hero.say("Good evening, I am number " + std::to_string(seen.visitors) + ".");
    player.lets(0.1f);
  }

  void renumbersTheFallen() {
    for (sample::Monster& monster : world.topic<sample::Monsters>().all())
      if (!monster.map) monster.id = 0;
  }

  // The hero

  void goesTo(sample::Place place) {
    seen.maps += place.map != hero->map;
    world.carry(*hero, place);
    player.lets(0.5f);
  }

  void hunts(int64_t until) {
    auto& host = *GCORE::GPlayerHost::getInstance();
    GGAME::GGameMgr::getInstance()->autoFight = true;
    while (now() < until && !player.isStuck()) {
      const auto experience = host.exp;
      hero->heal(hero->hpMax);
      hero->addMana(hero->mpMax);
      somebodyComesOrGoes();
      renumbersTheFallen();
      if (oneIn(5)) GMODEL::models()->getPanelModel()->onPickClick();
      player.lets(1);
      seen.kills += host.exp != experience;
      if (oneIn(10)) draws();
    }
    GGAME::GGameMgr::getInstance()->autoFight = false;
    host.trackClear();
    for (const Traveller& traveller : travellers) world.leave(traveller.hero);
  }

  /// Texts and batches take their room only when they are drawn.
  void draws() {
    if (minutes > 0) engine::Director::step(0);  // most of what a brief evening would cost
  }

  Player::Target yes() const { return named(isClassic ? "confirm" : "sure"); }

  void uses(const std::string& button) {
    if (!controls.menu.empty() && !player.sees(named(button))) player.taps(named(controls.menu)), player.lets(0.5f);
    player.taps(named(button));
  }

  void looksAtGoods() {
    const auto cell = named(isClassic ? "bag/cell0" : "bag/panel1");
    byTouch ? player.taps(cell) : player.hovers(cell);
    draws();
    if (byTouch) player.taps(named(isClassic ? "bag/cell20" : "bag/panel21"));  // an empty one
  }

  /// His page stays until the hero goes away.
  void asksTheSmith() {
    const auto cell = world.topic<sample::Npcs>().named("Smith Tie")->cell;
    goesTo({hero->map, {cell.x + 2, cell.y}});
    auto* smith = GCORE::GMapNPCMgr::getInstance()->findNPC("Smith Tie");
    ASSERT_TRUE(smith);
    smith->performClick();
    player.waitsFor(isClassic ? "Show me your blades." : "Repair");
    draws();
  }

  void diesAndRevives() {
    hero->wound(world.topic<sample::Monsters>().all().back(), 100, hero->hpMax);
    player.waitsFor("Wake at the gate");
    player.lets(1);
    player.taps(yes());
    player.waitsUntil([this] { return hero->isAlive(); }, 5);
    player.lets(0.5f);
  }

  /// What was picked up goes; the bag begins with nine things at most.
  void tidiesTheBag() {
    for (int slot = 9; slot < hero->slots(sample::Bag); ++slot)
      if (hero->goodsAt(sample::Bag, slot)) hero->put(sample::Bag, slot, {});
  }

  void looksIntoWindows() {
    for (const std::string& button : controls.windows) {
      uses(button);
      const auto toggled = withoutCloseButton.find(button);
      player.waitsFor(named(toggled != withoutCloseButton.end() ? toggled->second : "close"));
      if (button == controls.windows.front()) looksAtGoods();
      draws();
      if (toggled != withoutCloseButton.end()) uses(button);
      for (int open = 0; open < 3 && player.sees(named("close")); ++open) player.taps(named("close"));
      ++seen.windows;
    }
  }

  /// The figure's drawn poses, up to 256 textures by what it happened to do, go with its looks.
  void changesWeapon() {
    const sample::Goods weapon = hero->remove(sample::Body, 0);
    player.lets(0.1f);
    hero->put(sample::Body, 0, sample::Goods::fresh(weapon.id));
  }

  /// It keeps 101 lines, more than a brief evening would bring.
  void fillsTheChat() {
    for (int line = 0; line < 101; ++line) hero->say("Good evening."), player.lets(0);
  }

  void entersWorld() {
    hero = world.hero(heroes[seen.outings % plan.heroes]);
    player.entersWorld(hero->name);
    fillsTheChat();
  }

  void goesOutAndIn() {
    uses(controls.leave);
    player.taps(yes());
    player.waitsFor(isClassic ? "Start" : "Your heroes");
    draws();
    ++seen.outings;
    entersWorld();
  }

  /// Always ends alike: at home, the guests gone, the ground swept, all windows closed.
  void playsLap() {
    const int64_t end = now() + plan.lapSeconds * 1000;
    if (round > 1 && seen.outings < plan.outings) goesOutAndIn();
    looksIntoWindows();
    asksTheSmith();
    for (int left = plan.grounds; left > 0; --left) {
      const Spot& spot = huntingGrounds[plan.grounds - left];
      goesTo({world.map(spot.map), spot.cell});
      hunts(now() + std::max<int64_t>((end - now()) / left, 6000));
    }
    world.topic<sample::Ground>().sweep(world.now());  // or the hero would run off to pick up
    diesAndRevives();
    tidiesTheBag();
    changesWeapon();
    player.lets(3);
    draws();
  }
};

TEST_P(LongEvening, EndsWithWhatItHeldAfterTenMinutes) {
  hiresTravellers();
  player.logsIn();
  entersWorld();
  const int64_t begin = now();
  Stock first{}, last{};
  while (goesOn(plan.laps) || (round <= plan.laps && !HasFailure())) {
    playsLap();
    last = Stock::take(player.server());
    if (round == plan.firstLaps) first = last;
    std::cout << "minute " << (now() - begin) / 60000 << ": " << last << std::endl;
  }
  std::cout << seen.kills << " kills, " << seen.visitors << " visitors, " << seen.maps << " changes of the map, "
            << seen.windows << " windows, " << seen.outings << " times out and in" << std::endl;

  if (HasFailure()) return;

  constexpr double leeway = 1.05;
  EXPECT_LE(last.heap, first.heap * leeway);
  EXPECT_LE(last.nodes, first.nodes * leeway);
  EXPECT_LE(last.listeners, first.listeners * leeway);
  EXPECT_LE(last.textures, first.textures * leeway);
  if (Stock::residentTells()) EXPECT_LE(last.resident, first.resident * leeway);
  EXPECT_GE(seen.kills, plan.laps * plan.lapSeconds / 60);
  EXPECT_GE(seen.visitors, plan.laps * plan.lapSeconds / 10);
  EXPECT_EQ(seen.outings, plan.outings);
}

FOR_ALL_FAMILIES(LongEvening);

}  // namespace
