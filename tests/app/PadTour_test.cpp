// The skill pad and the maps, to be looked at in build/pictures/tour/.
#include "model/settings/GUserLocalMgr.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/map/GMapTool.h"

using engine::Vec2;
using GCORE::GCell;

namespace {

// Plays with the skill pad, the belt and both maps, takes pictures on the way and checks where
// skills, goods and the hero end up. Each test makes its own Player, logs in and enters the world
// before it calls hero(), which needs a living instance. The other helpers turn map cells and
// named widgets into points to tap.
GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
Vec2 spot(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }
// Gives the zero point when nothing is found, so offsets added to it then count from there.
Vec2 placeOf(const std::string& path) { return screen::find(named(path)).value_or(Vec2{}); }

TEST(PadTour, AMageFillsThePadAndTheBelt) {
  Player player;
  player.logsIn();
  player.entersWorld("兰");
  player.taps(named("but_skill"));
  // Press, move and release are separate steps so that the picture shows the skill while it is
  // held.
  player.presses(named("skills/cell3"));
  player.photographs("a-skill-is-picked");
  player.moves(named("pad/slot3"));
  player.releases();
  EXPECT_EQ(GCORE::GUserLocalMgr::getInstance()->getUserLocalSkillByKey(3), "27");

  const int potion = hero().belt.getGoods(0)->configId;
  player.drags(named("goods/cell0"), named("equipPanel/panel6"));
  // Panels count from 1 and belt places from 0, so panel6 is place 5. hasGoods comes first because
  // the goods are then read through a pointer.
  player.waitsUntil([&] { return hero().belt.hasGoods(5) && hero().belt.getGoods(5)->configId == potion; }, 3);
  player.taps(named("skillSlots/panelClose"));
  EXPECT_FALSE(player.sees(named("skillSlots")));
}

TEST(PadTour, SpellsGoAtTheMonsterThatIsTapped) {
  Player player;
  player.logsIn();
  player.entersWorld("兰");
  auto& world = player.server().world();
  const GCell stand{28, 24}, postCell{30, 21};
  world.carry(*world.hero("兰"), {world.map("Cloud Pass"), stand});
  player.lets(2);
  player.taps(named("pad/slot2"));  // hangs up the wall of fire
  player.taps(spot(postCell) + Vec2{0, 30});
  player.waitsFor(named("slot2/shade"));
  player.lets(1);
  player.photographs("a-wall-of-fire");
  for (const std::string slot : {"slot7", "slot8"}) {  // flames and frost
    player.lets(2);
    player.taps(named("pad/" + slot));
    player.waitsUntil([&] { return player.sees(named(slot + "/shade")); }, 3);
    EXPECT_EQ(hero().getDirection(), postCell.DirectionTo(stand));
  }
  // Still on the same cell: tapping the monster and casting must not set him walking.
  EXPECT_EQ(hero().getPosition(), stand);
}

TEST(MapTour, ByTouch) {
  Player player;
  player.logsIn();
  player.entersWorld("沈青");
  player.lets(1);
  player.taps(named("smallMap"));
  player.taps(placeOf("fullMap/panel") + Vec2{126, -36});
  player.lets(1);
  player.photographs("the-way");
  // A tap beside the map closes it, yet the way chosen on it goes on: he has up to 30 seconds to
  // come within one cell of the goal.
  player.taps(Vec2{100, 100});
  EXPECT_FALSE(player.sees(named("fullMap")));
  player.waitsUntil([] { return hero().getPosition().Distance({45, 29}) <= 1; }, 30);
}

TEST(MapTour, WithTheMouse) {
  constexpr int middleButton = 2;
  Player player({.family = "desktop"});
  player.logsIn();
  player.entersWorld("沈青");
  player.lets(1);
  // Five cells on in y. From (10,10) the goal is (10,15), and hovering must show "(10,15)" before
  // the middle button sends him there.
  const GCell goal{hero().getPosition().x, hero().getPosition().y + 5};
  const Vec2 point = placeOf("smallMap") + Vec2{1, -16};
  player.hovers(point);
  EXPECT_TRUE(player.sees("(" + std::to_string(goal.x) + "," + std::to_string(goal.y) + ")"));
  engine::Input::mouseDown(middleButton, point);
  engine::Input::mouseUp(middleButton, point);
  player.waitsUntil([&] { return hero().getPosition() == goal; }, 10);
  player.photographs("small");
  player.taps(named("smallMap"));
  player.photographs("big");
}

}  // namespace
