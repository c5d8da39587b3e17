// The sights of the sample world, to be looked at in build/pictures/tour/.
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "support/Player.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

using GCORE::GCell;

// Walks heroes through the sample world, photographs its sights and searches the pictures for
// black gaps. comesAs() must come first, since it stores the name by which the other helpers find
// the hero on the server. travelsTo() then carries the hero there directly, and admires() judges
// whatever the screen shows at that moment.
struct SightsTour : testing::Test {
  explicit SightsTour(const PlayerSetup& setup = {}) : player(setup) {}
  Player player;
  std::string name;

  sample::World& world() { return player.server().world(); }
  // The cell lies on the map where the hero is now, so call this after travelling.
  sample::Place place(GCell cell) { return {world().hero(name)->map, cell}; }
  static engine::Vec2 spot(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }

  void comesAs(const std::string& hero) {
    player.logsIn();
    player.entersWorld(name = hero);
  }

  void travelsTo(const std::string& map, GCell cell) {
    world().carry(*world().hero(name), {world().map(map), cell});
    player.lets(1.5f);
  }

  /// Only the outlines of texts are black. A longer black line is a missing tile, a seam, or the end of the map.
  void admires(const std::string& sight) {
    player.photographs(sight);
    const auto screen = player.looks();
    // Each column has its own run, which is carried from row to row because the pixels come row by
    // row.
    std::vector<int> blackAbove(size_t(screen->width()));
    int longest = 0;
    const uint8_t* color = screen->pixels();
    for (int y = 0; y < screen->height(); ++y)
      for (int& run : blackAbove) {
        // Red, green and blue must all be 0 to count, and the fourth byte is passed over. 43 such
        // pixels one below the other still pass, 44 fail.
        run = color[0] + color[1] + color[2] ? 0 : run + 1;
        longest = std::max(longest, run);
        color += 4;
      }
    EXPECT_LT(longest, 44) << sight;
  }
};

TEST_F(SightsTour, ThePassAndTheKeep) {
  comesAs("沈青");
  admires("market");
  player.taps(spot({34, 19}));
  // Short enough to catch the hero on the way.
  player.lets(0.2f);
  admires("walking");
  travelsTo("Cloud Pass", {44, 27});
  // The gold falls two cells from the hero in either direction, within the picture.
  world().topic<sample::Ground>().dropGold(place({42, 29}), 300);
  player.lets(3);
  admires("hunting-ground");
  travelsTo("Cloud Pass", {17, 37});
  admires("watch-house");
  travelsTo("Cloud Pass", {30, 32});
  admires("behind-trees");
  travelsTo("Training Yard", {20, 19});
  admires("training-yard");
  travelsTo("Training Yard", {12, 26});
  admires("its-corner");
  travelsTo("Grey Keep", {23, 39});
  admires("way-to-the-keep");
  travelsTo("Grey Keep", {23, 27});
  admires("keep-gate");
  travelsTo("Grey Keep", {20, 14});
  admires("keep-yard");
}

struct SightsTourWithMouse : SightsTour {
  SightsTourWithMouse() : SightsTour({.family = "desktop"}) {}
};

TEST_F(SightsTourWithMouse, Spells) {
  comesAs("兰");
  travelsTo("Cloud Pass", {30, 24});
  player.lets(2);  // her ward comes by itself
  // The pointer stays on this cell, three columns from the heroine, during all the casts.
  player.hovers(spot({27, 25}));
  for (int skill : {24, 21, 25, 29, 28}) {
    GCORE::GSkillMgr::getInstance()->castSkillID(skill);
    // The picture is taken 0.75 seconds into the cast, and the second that follows keeps one spell
    // out of the next one's picture.
    player.lets(0.75f);
    admires("skill-" + std::to_string(skill));
    player.lets(1);
  }
}
