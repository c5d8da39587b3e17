// All of the HUD in one sitting, each step in the state that the others have left. See build/pictures/tour/.
#include "Steps.h"
#include "Yard.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

using engine::Vec2;
using GCORE::GCell;

// Plays one long evening through the HUD, by touch and with the mouse: equipment, potions, the
// map, goods, chat, tasks, a team, skills, death and leaving. Each step is a method that acts
// through the screen and waits for its result, either in the client's hero, hero(), or in the
// server's, real. The steps share one world and depend on what earlier ones have left, so their
// order matters. At the end the hero enters once more, which shows what was kept.
constexpr int potion = 14, moonSabre = 1002, ring = 1203, clay = 220, post = 223;

GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
// A path that isn't on the screen gives the point 0, 0, so a missing panel shows up as a step that
// has no effect.
Vec2 placeOf(const std::string& path) { return screen::find(named(path)).value_or(Vec2{}); }

struct EveningTour : Steps {
  sample::Hero& real = *world.hero("沈青");

  void switchesBag() { byTouch ? player.taps(named("panelBag")) : player.hits(engine::key::F9); }
  void closesBag() { player.taps(named("bag/close")); }

  void wields(int index) {
    const auto* onFigure = hero().getResWeapeon();
    usesWhatItLooksAt(cell(index));
    // Waits for a sheet other than the one before; a weapon with the same look would never end the
    // wait.
    player.waitsUntil([&] { return hero().getResWeapeon() && hero().getResWeapeon() != onFigure; }, 3);
  }

  void equipsTheSabre() {
    switchesBag();
    looksAt(cell(8));  // the pick first, as all sabres look alike on the figure
    wields(8);
    looksAt(cell(0));
    player.waitsFor("Forged at the north wall.");
    player.photographs("tip");
    wields(0);
    closesBag();
  }

  void drinks() {
    byTouch ? player.taps(named("equipPanel/panel1")) : player.hits(Player::keyOf('1'));
    player.waitsFor(Target("98").in("equipPanel/panel1"));
  }

  void walksByTheMap() {
    constexpr GCell goal{32, 24};  // below the market, where goods may be thrown
    if (byTouch) {
      player.taps(named("smallMap"));
      player.taps(placeOf("fullMap/panel") + Vec2{9, -6});
      player.taps(Vec2{100, 100});
    } else {
      constexpr int middleButton = 2;
      const Vec2 point = placeOf("smallMap") + Vec2{1, -16};
      player.hovers(point);
      // The middle button is sent straight to the engine's input, down and up at the same point,
      // after the pointer has been moved there.
      engine::Input::mouseDown(middleButton, point);
      engine::Input::mouseUp(middleButton, point);
    }
    // One cell beside the goal is near enough, as a point on a small map can't be hit exactly.
    player.waitsUntil([&] { return real.cell.Distance(goal) <= 1; }, 10);
    player.lets(1);
  }

  void splitsAndThrows() {
    // Looks into the server's own list, so that after each throw its last entry is the newest.
    const auto& lying = world.topic<sample::Ground>().all();
    switchesBag();
    brings(cell(2), ground);
    // An empty list has no last entry to read. A failure here leaves this step only, and the tour
    // goes on.
    ASSERT_FALSE(lying.empty());
    EXPECT_EQ(lying.back().goods.id, ring);
    brings(cell(3), ground);
    answers("9");
    EXPECT_EQ(lying.back().goods.id, potion);
    // When 9 have been thrown from the pile, 90 must be left in its cell.
    EXPECT_TRUE(player.sees(Target("90").in(nameOf(3))));
    closesBag();
  }

  void chats() {
    opensChat();
    says("!Where are the boars?");
    player.waitsFor("Boars root");
    says("/Hazel thank you");
    player.waitsFor("Safe roads");
    player.photographs("chat");
    if (byTouch) player.taps(named("chat/tab")), player.lets(0.5f);
  }

  void formsATeam() {
    opensTeam();
    joinsBigOtto(real);
    player.waitsFor(listed("Big Otto"));
  }

  void casts() {
    const auto mana = real.mp;
    // The pointer is put on the ground first, as a key press has no place of its own to aim at.
    player.hovers(ground);
    byTouch ? tapsPad(0) : player.hits(engine::key::F3);
    player.waitsUntil([&] { return real.mp < mana; }, 3);
    player.lets(1);
  }

  void diesAndRevives() {
    world.carry(real, {real.map, {36, 26}});
    player.lets(1);
    // A wound as large as the full health kills whatever health is left.
    real.wound(*world.topic<sample::Monsters>().spawn(clay, {real.map, {37, 26}}), 100, real.hpMax);
    // Waits for the client's hero, so the news of the death must have arrived and not only
    // happened on the server.
    player.waitsUntil([] { return hero().dead; }, 3);
    player.reads("Wake at the gate", "Yes");
    player.waitsUntil([] { return !hero().dead; }, 5);
    player.lets(1);
  }

  void asksToLeave() {
    byTouch ? player.taps(named("but_out")) : player.hits(Player::keyOf('X'), {engine::key::LeftAlt});
    player.waitsFor("choose another hero");
    player.taps(named("sure"));
  }

  void leavesAfterAFight() {
    // A wound of 1 is enough to count as a fight. Leaving is refused right after it, and the same
    // request succeeds once the pause is over.
    real.wound(*world.topic<sample::Monsters>().spawn(post, {real.map, {36, 26}}), 100, 1);
    asksToLeave();
    player.reads("can't leave the world now");
    player.lets(5);
    asksToLeave();
    player.waitsFor("Your heroes");
  }
};

TEST_P(EveningTour, FromTheLoginToTheHeroesAndBack) {
  player.logsIn();
  player.entersWorld(real.name);
  equipsTheSabre();
  drinks();
  walksByTheMap();
  splitsAndThrows();
  chats();
  followsTask("New at the pass");
  // Has to come before casts(), which uses the pad's slot 0 named here.
  trainsInTheYard(player, real, "equipPanel/panel4", "pad/slot0", "Fire Wall");
  formsATeam();
  casts();
  diesAndRevives();
  leavesAfterAFight();

  player.entersWorld(real.name);
  player.photographs("again");
  // Read after entering again, so the sabre must have been kept by the server. The check for null
  // comes first because the next line looks into the goods.
  ASSERT_TRUE(hero().body.getGoods(0));
  EXPECT_EQ(hero().body.getGoods(0)->configId, moonSabre);
  EXPECT_TRUE(player.sees(Target("Bold boars").in("list")));
  EXPECT_FALSE(player.sees(Target("New at the pass").in("list")));
}

INSTANTIATE_TEST_SUITE_P(, EveningTour, testing::Values("touch", "desktop"), [](auto& run) { return run.param; });

}  // namespace
