// A player's first minutes, from the start of the program into the world, in windows of three sizes.
#include "support/Player.h"

class Tour : public testing::TestWithParam<const char*> {};

TEST_P(Tour, LeadsFromTheFirstFrameIntoTheWorld) {
  Player player(GetParam());
  ASSERT_TRUE(player.waitsFor("%"));
  player.lets(1);
  player.photographs("loading");

  ASSERT_TRUE(player.waitsFor("Choose a server", 20));
  player.photographs("servers");
  ASSERT_TRUE(player.taps("(South)"));
  ASSERT_TRUE(player.taps("(North)"));
  ASSERT_TRUE(player.taps("Go on"));
  if (player.sees("News")) {
    player.photographs("news");
    ASSERT_TRUE(player.taps("Understood"));
  }

  ASSERT_TRUE(player.fills("Account", "demo"));
  ASSERT_TRUE(player.fills("Password", "wrong"));
  ASSERT_TRUE(player.taps("Enter"));
  ASSERT_TRUE(player.waitsFor("All right"));
  player.photographs("wrong-password");
  ASSERT_TRUE(player.taps("All right"));
  player.lets(3);  // the client lets nobody try passwords faster
  ASSERT_TRUE(player.fills("Password", "demo"));
  player.photographs("login");
  ASSERT_TRUE(player.taps("Enter"));

  ASSERT_TRUE(player.waitsFor("Your heroes"));
  ASSERT_TRUE(player.sees("沈青"));
  player.photographs("heroes");

  ASSERT_TRUE(player.taps("New"));
  ASSERT_TRUE(player.waitsFor("All right")) << "there is no room for a third";
  player.photographs("no-room");
  ASSERT_TRUE(player.taps("All right"));

  ASSERT_TRUE(player.taps("Delete"));
  ASSERT_TRUE(player.waitsFor("Yes"));
  player.photographs("delete");
  ASSERT_TRUE(player.taps("Yes"));
  player.lets(1);
  player.photographs("deleted");

  ASSERT_TRUE(player.taps("New"));
  ASSERT_TRUE(player.waitsFor("New hero"));
  ASSERT_TRUE(player.fills("Name", "x"));
  ASSERT_TRUE(player.taps("Create"));
  ASSERT_TRUE(player.waitsFor("All right"));
  player.photographs("bad-name");
  ASSERT_TRUE(player.taps("All right"));
  ASSERT_TRUE(player.taps("Woman"));
  ASSERT_TRUE(player.taps("Taoist"));
  ASSERT_TRUE(player.fills("Name", "云风"));
  player.photographs("new-hero");
  ASSERT_TRUE(player.taps("Create"));
  player.lets(1);
  player.photographs("created");

  ASSERT_TRUE(player.taps("Enter the world"));
  ASSERT_TRUE(player.waitsFor("The land behind the gate"));
  player.photographs("into-the-world");
}

INSTANTIATE_TEST_SUITE_P(Windows, Tour, testing::Values("1280x720", "960x540", "2560x1440"),
                         [](const auto& size) { return "Of" + std::string(size.param); });
