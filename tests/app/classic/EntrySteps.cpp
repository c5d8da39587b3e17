#include "EntrySteps.h"

namespace {

void readsAndConfirms(Player& player, const std::string& message) { player.reads(message, named("confirm")); }

void fillsIn(Player& player, std::initializer_list<std::pair<const char*, const char*>> boxes) {
  for (const auto& [name, text] : boxes) player.fillsBox(named(name), text);
}

void creates(Player& player, const std::string& name) {
  player.fillsBox(named("newRole/name"), name);
  player.photographs("new-hero");
  player.taps("OK");
  player.waitsFor(named(name));
}

}  // namespace

void registersChangesThePasswordAndLogsIn(Player& player) {
  player.waitsFor("Log in");
  player.photographs("login");
  player.taps("New account");
  fillsIn(player, {{"account", "maple"},
                   {"password", "leaf1"},
                   {"repeat", "leaf1"},
                   {"question1", "Tree?"},
                   {"answer1", "Maple"},
                   {"question2", "Leaf?"},
                   {"answer2", "Red"},
                   {"birthday", "1999/12/31"}});
  player.photographs("new-account");
  player.taps("OK");
  readsAndConfirms(player, "Your account is ready");

  player.taps("New password");
  fillsIn(player, {{"account", "maple"}, {"old_password", "leaf1"}, {"new_password", "leaf2"}, {"repeat", "leaf2"}});
  player.photographs("new-password");
  player.taps("OK");
  player.waitsFor(named("confirm"));
  player.taps(named("confirm"));

  player.fillsBox(named("password"), "leaf2");  // the account is there since it was made
  player.taps("Log in");
  player.lets(1.4f);
  player.photographs("gate");
  player.waitsFor("Start");
}

void createsTwoHeroesAndDeletesOne(Player& player) {
  player.taps("Start");
  readsAndConfirms(player, "Please choose a hero");
  player.taps("New hero");
  creates(player, "红枫");
  player.taps("New hero");
  player.taps(named("taoist"));
  player.taps(named("female"));
  creates(player, "青竹");
  player.taps(named("红枫/choice2"));
  player.lets(0.3f);
  player.photographs("waking");
  player.taps("Delete");
  readsAndConfirms(player, "\"红枫\"");
  player.waitsUntil([&] { return !player.sees("红枫"); });
  EXPECT_TRUE(player.sees(Player::Target("Taoist").in("青竹")));
}
