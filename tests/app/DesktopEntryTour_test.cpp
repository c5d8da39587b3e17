// The way into the game with mouse and keyboard.
#include <gtest/gtest.h>

#include "support/Player.h"

using namespace engine::key;

namespace {

// Walks from the choice of a server to the login form, where the tests of accounts begin. From
// there one test makes an account, changes its password and logs in, mostly by keys; the other
// opens forms over the list of heroes and closes them. Both rely on the sample server's answers,
// and each starts its own player.
void goesToTheLoginForm(Player& player) {
  player.waitsFor("Choose a server");
  player.taps("(North)");
  player.photographs("servers");
  player.taps("Go on");
  player.reads("Opening", "Understood");
}

// The key follows the last text too. With Tab the form is then still open and needs an Enter of
// its own; with Enter the last one sends it.
void typesInto(Player& player, std::initializer_list<const char*> fields, int keyBetween) {
  for (const char* text : fields) {
    player.types(text);
    player.hits(keyBetween);
  }
}

}  // namespace

TEST(DesktopEntryTour, MakesAnAccountChangesItsPasswordAndLogsInByKeysAlone) {
  Player player({.family = "desktop", .window = "960x540"});
  goesToTheLoginForm(player);
  player.taps("New account");
  typesInto(player, {"maple", "leaf1", "leaf1"}, Tab);
  player.photographs("new-account");
  player.hits(Enter);
  player.waitsFor("All right");
  player.photographs("registered");
  player.hits(Enter);  // closes the message, and nothing else

  player.taps("New password");
  typesInto(player, {"maple", "leaf1", "leaf2", "leaf2"}, Enter);
  player.waitsFor("All right");
  player.hits(Escape);

  // Only the password is typed, so the form must still have the account and put the keyboard at
  // the password. "All right" is here the button of a refusal.
  typesInto(player, {"leaf1"}, Enter);
  player.waitsFor("All right");  // the old one
  player.hits(Enter);
  player.fills("Password", "leaf2");
  player.hits(Enter);
  player.waitsFor("Your heroes");
}

TEST(DesktopEntryTour, ClosesTheFormsOfTheHeroListOneByOneWithEscape) {
  Player player({.family = "desktop"});
  player.logsIn();
  player.photographs("heroes");
  player.taps("Delete");
  player.waitsFor("Are you sure?");
  player.taps("No");
  player.taps("Restore");
  player.waitsFor("Deleted heroes");
  player.photographs("deleted");
  player.hits(Escape);
  // One Escape closes one form.
  EXPECT_FALSE(player.sees("Deleted heroes"));

  player.taps("Delete");
  player.hits(Escape);
  EXPECT_FALSE(player.sees("Are you sure?"));
  // The list of heroes itself must outlast both Escapes.
  EXPECT_TRUE(player.sees("Enter the world"));
}
