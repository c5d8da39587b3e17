// Tasks and the team, to be looked at in build/pictures/tour/.
#include "model/ModelManager.h"
#include "model/team/TeamModel.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"

namespace {

struct TaskTeamTour : testing::TestWithParam<std::string> {
  TaskTeamTour() {
    player.logsIn();
    player.entersWorld("沈青");
    player.waitsFor("Bold boars");
    player.lets(0.5f);
  }

  sample::World& world() { return player.server().world(); }
  sample::Hero& hero() { return *world().hero("沈青"); }
  void waitsUntilGone(const Player::Target& target) {
    player.waitsUntil([&] { return !player.sees(target); });
  }
  void opensTeam() {
    player.taps(named(byTouch ? "teamBtn" : "middleLayer/layer4"));
    player.lets(0.5f);
  }
  Player::Target listed(const std::string& name) const { return Player::Target(name).in(byTouch ? "list" : "name"); }
  void opensMenuOf(const std::string& name) { byTouch ? player.taps(listed(name)) : player.rightClicks(listed(name)); }

  const bool byTouch = GetParam() == "touch";
  Player player{{.family = GetParam()}};
};

}  // namespace

TEST_P(TaskTeamTour, BothTasksAreDone) {
  for (int i = 0; i < 3; ++i) {
    sample::Monster* boar = world().topic<sample::Monsters>().spawn(221, {hero().map, {22, 27}});
    boar->wound(hero(), 0, boar->hp);
  }
  player.waitsFor("Ridge boars 3/3");
  EXPECT_TRUE(player.sees("Done"));
  player.photographs("tasks");

  player.taps(named(byTouch ? "img_way" : "btnHide"));
  waitsUntilGone("Bold boars");
  player.lets(0.5f);
  player.taps(named(byTouch ? "img_way" : "btnArrow"));
  player.lets(0.5f);

  const int rings = hero().countOf(1203);
  for (const char* task : {"Bold boars", "New at the pass"}) {
    player.taps(Player::Target(task).in("list"));
    waitsUntilGone(Player::Target(task).in("list"));
    player.lets(0.5f);
    if (player.sees("Safe travels.")) player.taps("Safe travels.");
  }
  EXPECT_EQ(hero().countOf(1203), rings + 1);
}

TEST_P(TaskTeamTour, ATeamIsFormedLedAndLeft) {
  opensTeam();
  EXPECT_EQ(player.sees("Bold boars"), !byTouch);  // by touch they share a place
  player.taps("Leader takes the finds");
  if (!byTouch) player.taps("Everybody takes finds");
  player.waitsUntil([&] { return hero().pickMode == 1; });
  for (int open : {0, 1}) {
    player.taps(named(byTouch ? "open" : "panelChoose"));
    player.waitsUntil([&] { return hero().teamMode == open; });
  }

  for (const char* name : {"Hazel", "Wren", "Tom Reed"}) {
    GMODEL::models()->getTeamModel()->inviteTeam(name);
    player.waitsFor(listed(name));
  }
  player.waitsUntil([&] { return world().hero("Tom Reed")->isNear(hero(), 2); });
  opensMenuOf("Wren");
  player.photographs("team");
  player.taps("Remove");
  waitsUntilGone(listed("Wren"));

  opensMenuOf("Hazel");
  player.taps("Make leader");
  player.waitsUntil([] { return !GMODEL::models()->getTeamModel()->isMaster(); });
  opensMenuOf("Tom Reed");
  EXPECT_FALSE(player.sees("Remove"));

  player.taps(named(byTouch ? "leave" : "panelQuit"));
  player.waitsFor("Leave the team?");
  player.taps("Yes");
  player.waitsUntil([&] { return !hero().team && !player.sees(listed("Hazel")); });

  world().carry(hero(), world().hero("Big Otto")->place());
  player.reads("Big Otto invites you", "Yes");
  player.waitsFor(listed("Big Otto"));
}

INSTANTIATE_TEST_SUITE_P(, TaskTeamTour, testing::Values("touch", "desktop"), [](auto& run) { return run.param; });
