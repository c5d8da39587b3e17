/*
 * Plays walking, fighting, dying and a refused exit in the world, for a hero who has already
 * entered it. The steps set the scene directly on the server, by carrying the hero or placing a
 * monster, and then act through the Player like a person would. The results are read from the
 * server's hero, the client's or both, after time was given for messages to pass.
 */
#include "FieldSteps.h"

#include "app/classic/EntrySteps.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"

using engine::Vec2;
using GCORE::GCell;

namespace {

constexpr int clay = 220, boar = 221, post = 223;
constexpr GCell meadow{36, 26};  // nobody lives there

GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
Vec2 spot(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }

// Finds the server's hero by the name the client shows, so it works for whichever hero has
// entered.
sample::Hero& comesToTheMeadow(Player& player) {
  sample::World& world = player.server().world();
  sample::Hero& real = *world.hero(hero().getName());
  world.carry(real, {real.map, meadow});
  player.lets(1);
  return real;
}

sample::Monster& meets(Player& player, const sample::Hero& real, int kind) {
  return *player.server().world().topic<sample::Monsters>().spawn(kind, {real.map, {meadow.x + 3, meadow.y}});
}

}  // namespace

void walksAcrossTheMeadow(Player& player) {
  const sample::Hero& real = comesToTheMeadow(player);
  // First to the right, so that the way to the left below needs a real turn.
  player.taps(spot({meadow.x + 3, meadow.y}));
  player.lets(1);
  EXPECT_GT(real.cell.x, meadow.x);

  const bool byStick = GGAME::GGameMgr::isMobile();
  const Vec2 stick{170, 160};
  player.presses(byStick ? stick : spot({meadow.x - 3, meadow.y}));
  // The stick is held 60 units left of its middle; with the mouse the button is held on a cell to
  // the left instead.
  if (byStick) player.moves(stick - Vec2{60, 0});
  // Two cells left of the start, x = 34 or less, shows that holding keeps the hero going for more
  // than a single step.
  player.waitsUntil([&] { return real.cell.x <= meadow.x - 2; }, 5);
  player.releases();
  player.lets(1);
  EXPECT_TRUE(hero().getPosition() == real.cell);
}

void fightsWithTheMouse(Player& player) {
  const sample::Hero& real = comesToTheMeadow(player);
  const sample::Monster& prey = meets(player, real, boar);
  const auto experience = hero().exp;
  const auto mana = real.mp;
  player.lets(0.2f);
  // At most 20 casts, ended by the first change in experience on the client. The aim is taken anew
  // each time from the server's cell, as the prey moves.
  for (int casts = 0; casts < 20 && hero().exp == experience; ++casts) {
    player.hovers(spot(prey.cell) + Vec2{0, 15});
    player.hits(engine::key::F2, {engine::key::LeftCtrl});
    player.lets(0.5f);
    if (casts == 0) {
      EXPECT_LT(real.mp, mana);
      player.photographs("a fireball by its key");
    }
    player.lets(1);
  }
  EXPECT_NE(hero().exp, experience);
}

void diesAndRevives(Player& player) {
  sample::Hero& real = comesToTheMeadow(player);
  // A blow as large as the hero's full health, so that it dies at once instead of after a long
  // fight.
  real.wound(meets(player, real, clay), 100, real.hpMax);
  player.waitsUntil([] { return hero().dead; }, 3);
  // Refuses first: the hero must stay dead, and a tap on the world must bring the question back.
  player.reads("Wake at the gate", named("cancel"));
  player.taps(Vec2{640, 500});  // the dark world asks again
  player.taps(named("confirm"));
  player.waitsUntil([] { return !hero().dead; }, 5);
  EXPECT_GT(real.hp, 0);
}

void isHeldBackInAFight(Player& player) {
  sample::World& world = player.server().world();
  sample::Hero& real = *world.hero(hero().getName());
  world.carry(real, world.home());  // where nobody else strikes it
  player.lets(1);
  // A wound of one point is enough to count as a fight and leaves the hero alive. The leaving is
  // then confirmed as usual, but answered with a refusal.
  real.wound(*world.topic<sample::Monsters>().spawn(post, {real.map, {34, 19}}), 100, 1);
  asksToLeave(player);
  player.reads("can't leave the world now", named("confirm"));
  player.lets(5);
}
