// A player's first minutes, from the start of the program into the world.
#include "support/Player.h"
#include "world/GGameMgr.h"

// Leads a player from the loading picture through server choice, accounts and heroes into the
// world. startsTheGame() ends at the login and entersTheWorld() begins at the hero choice, so what
// lies between is left to each test. One test uses the sample account in windows of several sizes,
// the other makes new accounts. Typing and taps go through the screen, and each awaited text marks
// the point from which the next step may go on.
struct Tour : testing::Test {
  explicit Tour(const PlayerSetup& setup = {}) : player(setup) {}
  Player player;

  void startsTheGame() {
    player.waitsFor("%");
    player.lets(1);
    player.photographs("loading");
    player.waitsFor("Choose a server");
    player.photographs("servers");
    player.taps("(South)");
    // The choice is changed before going on, so both regions are tried.
    player.taps("(North)");
    player.taps("Go on");
    player.waitsFor("News");  // on a new device all news is new
    player.taps("Updates");
    player.photographs("news");
    player.taps("Understood");
  }

  void entersTheWorld() {
    player.taps("Enter the world");
    // The game's scene exists only once the world has been built, and the tap returns long before.
    player.waitsUntil([] { return GGAME::GGameMgr::getInstance()->sceneGame; });
    player.lets(1);
    player.photographs("world");
  }
};

// Runs the same path in windows of different sizes, so that targets must be found in each.
struct TourInAWindow : Tour, testing::WithParamInterface<const char*> {
  TourInAWindow() : Tour({.window = GetParam()}) {}
};

TEST_P(TourInAWindow, WithTheHeroesOfTheSampleAccount) {
  startsTheGame();
  player.fills("Account", "demo");
  player.fills("Password", "wrong");
  player.taps("Enter");
  player.reads("password is wrong");
  player.fills("Password", "demo");
  player.photographs("login");
  player.taps("Enter");
  player.lets(0.5f);
  player.photographs("through-the-gate");

  player.waitsFor("Your heroes");
  player.photographs("heroes");
  player.taps("兰");
  player.photographs("out-of-the-stone");
  player.taps("沈青");
  player.taps("New");
  // With two heroes the account is full, so a third is refused until one is deleted.
  player.reads("already have two");
  player.taps("Delete");
  player.reads("will be deleted", "Yes");
  // Something that should vanish gets a second to do so before the check.
  player.lets(1);
  EXPECT_FALSE(player.sees("沈青"));

  player.taps("New");
  player.fills("Name", "x");
  player.taps("Create");
  player.reads("may not begin", "Yes");
  player.taps("Woman");
  player.taps("Taoist");
  // The refused name is cleared first, so that the field holds just what is pasted.
  player.fills("Name", "");
  player.hits(Player::keyOf('V'), {engine::key::LeftCtrl});
  player.photographs("new-hero");
  player.taps("Create");
  player.waitsFor("Lin林");
  player.photographs("created");

  // Makes room again before 沈青 is brought back.
  player.taps("Delete");
  player.reads("will be deleted", "Yes");
  player.lets(1);
  player.taps("Restore");
  player.taps("沈青");
  player.photographs("restore");
  player.taps("Restore");
  player.reads("come back to life", "Yes");
  player.reads("is back");
  player.taps("public_1_1");  // closes the list
  entersTheWorld();
}

TEST_F(Tour, WithNewAccounts) {
  startsTheGame();
  player.taps("New account");
  player.fills("Account", "newcomer");
  player.fills("Password", "first1");
  player.fills("Password again", "first2");
  player.photographs("new-account");
  player.taps("Create");
  player.reads("differ");
  // Only the differing field is typed anew, so the others must have kept their text after the
  // refusal.
  player.fills("Password again", "first1");
  player.taps("Create");
  player.reads("account is ready");

  player.taps("New password");
  player.fills("Account", "newcomer");
  player.fills("Old password", "first1");
  player.fills("New password", "second2");
  player.fills("New password again", "second2");
  player.photographs("new-password");
  player.taps("Change");
  // The new password is not used for this account. That is tried below with the mobile one.
  player.reads("password was changed");

  player.taps("Use a mobile number");
  player.photographs("ways-to-log-in");
  player.taps("Mobile number");
  player.taps("New account");
  player.fills("Mobile number", "13800000001");
  player.taps("Get code");
  player.fills("Code", "2468");
  player.fills("Password", "third3");
  player.photographs("new-mobile-account");
  player.taps("Create");
  player.reads("account is ready");

  player.taps("New password");
  player.fills("Mobile number", "13800000001");
  // Changing the password asks for a code of its own, and the one used for the new account is not
  // relied upon.
  player.taps("Get code");
  player.fills("Code", "2468");
  player.fills("New password", "fourth4");
  player.photographs("new-mobile-password");
  player.taps("Change");
  player.reads("password was changed");

  player.fills("Mobile number", "13800000001");
  // This is the changed password and not third3, so the login shows that the change was kept.
  player.fills("Password", "fourth4");
  player.photographs("mobile-login");
  player.taps("Enter");
  player.waitsFor("Your heroes");
  player.waitsFor("江枫");
  player.photographs("first-hero");
  player.taps("New");
  player.fills("Name", "林");
  player.taps("Create");
  player.waitsFor("林");
  entersTheWorld();
  EXPECT_TRUE(player.sees(named("pad/slot1/icon"))) << "a new hero's skill has its place";
}

// The parameter is handed on as the window's size and also names the test, as in Of1280x720.
INSTANTIATE_TEST_SUITE_P(Sizes, TourInAWindow, testing::Values("1280x720", "960x540", "2560x1440"),
                         [](const auto& size) { return "Of" + std::string(size.param); });
