// Tasks and the team, to be looked at in build/pictures/tour/.
#include "Steps.h"
#include "model/ModelManager.h"
#include "model/team/TeamModel.h"
#include "sample/server/fight/Monsters.h"

namespace {

// Brings a hero into the world and has him finish two tasks, then form, lead and leave a team. The
// constructor returns when the task list is on the screen, so the tests can tap it at once. Steps
// are taken on the client, and their effect is mostly awaited on the server's hero.
struct TaskTeamTour : Steps {
  TaskTeamTour() {
    player.logsIn();
    player.entersWorld("沈青");
    player.waitsFor("Bold boars");
    player.lets(0.5f);
  }

  sample::Hero& hero() { return *world.hero("沈青"); }
  void opensMenuOf(const std::string& name) { byTouch ? player.taps(listed(name)) : player.rightClicks(listed(name)); }
};

}  // namespace

TEST_P(TaskTeamTour, BothTasksAreDone) {
  const GCORE::GCell boars{22, 27};
  player.taps(Target("Bold boars").in("list"));
  // The walk ends beside the spot or on it, since a distance of 1 is enough.
  player.waitsUntil([&] { return hero().cell.Distance(boars) <= 1; });
  for (int i = 0; i < 3; ++i) {
    sample::Monster* boar = world.topic<sample::Monsters>().spawn(221, {hero().map, {22, 27}});
    // The wound is as large as the life the boar has left, so one blow in the hero's name is
    // enough and no fight is needed.
    boar->wound(hero(), 0, boar->hp);
  }
  player.waitsFor("Ridge boars 3/3");
  EXPECT_TRUE(player.sees("Done"));
  player.photographs("tasks");

  player.taps(named(byTouch ? "img_way" : "btnHide"));
  waitsUntilGone("Bold boars");
  player.lets(0.5f);
  // By touch one button folds the list away and brings it back. With the mouse there are two.
  player.taps(named(byTouch ? "img_way" : "btnArrow"));
  player.lets(0.5f);

  const int rings = hero().countOf(1203);
  followsTask("Bold boars");
  followsTask("New at the pass");
  // Compared with the count before, as the hero may own such rings already. Both tasks together
  // give one.
  EXPECT_EQ(hero().countOf(1203), rings + 1);
}

TEST_P(TaskTeamTour, ATeamIsFormedLedAndLeft) {
  opensTeam();
  EXPECT_EQ(player.sees("Bold boars"), !byTouch);  // by touch they share a place
  player.taps("Leader's finds");
  // By touch the first tap switches the mode, while with the mouse it opens a choice.
  if (!byTouch) player.taps("Shared finds");
  player.waitsUntil([&] { return hero().pickMode == 1; });
  // Closed first and then open, so the team can take in the three who follow.
  for (int open : {0, 1}) {
    player.taps(named(byTouch ? "open" : "panelChoose"));
    player.waitsUntil([&] { return hero().teamMode == open; });
  }

  for (const char* name : {"Hazel", "Wren", "Tom Reed"}) {
    GMODEL::models()->getTeamModel()->inviteTeam(name);
    player.waitsFor(listed(name));
  }
  player.waitsUntil([&] { return world.hero("Tom Reed")->isNear(hero(), 2); });
  opensMenuOf("Wren");
  player.photographs("team");
  player.taps("Remove");
  waitsUntilGone(listed("Wren"));

  opensMenuOf("Hazel");
  player.taps("Make leader");
  // The client must know of the new leader before a menu is opened, or Remove could still be
  // offered.
  player.waitsUntil([] { return !GMODEL::models()->getTeamModel()->isMaster(); });
  opensMenuOf("Tom Reed");
  EXPECT_FALSE(player.sees("Remove"));

  player.taps(named(byTouch ? "leave" : "panelQuit"));
  player.waitsFor("Leave the team?");
  player.taps("Yes");
  // Both sides must agree: the server's hero has no team, and the list has lost its names.
  player.waitsUntil([&] { return !hero().team && !player.sees(listed("Hazel")); });

  joinsBigOtto(hero());
  player.waitsFor(listed("Big Otto"));
}

INSTANTIATE_TEST_SUITE_P(, TaskTeamTour, testing::Values("touch", "desktop"), [](auto& run) { return run.param; });
