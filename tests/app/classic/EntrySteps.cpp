/*
 * Plays the classic way into the game and out of it through a Player, as taps, typed text and
 * waits for what the screen shows. The small helpers fill boxes and answer dialogs; the steps
 * declared in the header are built from them. They follow one another: the account is made and
 * logged in first, then heroes are made in its role scene, and the last steps need a hero in the
 * world. Each step waits for the screen it leads to or for a dialog, so that the next can begin
 * there.
 */
#include "EntrySteps.h"

#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/dialog/CommonInputDialog.h"
#include "world/GGameMgr.h"

namespace {

// Waits for the message before it taps, so a dialog with other words isn't confirmed by mistake.
void readsAndConfirms(Player& player, const std::string& message) {
  player.waitsFor(message);
  player.taps(named("confirm"));
}

void fillsIn(Player& player, std::initializer_list<std::pair<const char*, const char*>> boxes) {
  for (const auto& [name, text] : boxes) player.fillsBox(named(name), text);
}

// Done only when the new hero can be found under its name in the role scene.
void creates(Player& player, const std::string& name) {
  player.fillsBox(named("newRole/name"), name);
  player.taps("OK");
  player.waitsFor(named(name));
}

// The question must hold the name in quotes, which makes sure that the chosen hero is the one
// about to go. Then it waits until the name has left the screen.
void deletes(Player& player, const std::string& name) {
  player.taps("Delete");
  player.reads("\"" + name + "\"", named("confirm"));
  player.waitsUntil([&] { return !player.sees(name); });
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

  // Only the password is typed. That the new one opens the gate proves that the change has reached
  // the server.
  player.fillsBox(named("password"), "leaf2");  // the account is there since it was made
  player.taps("Log in");
  player.lets(1.4f);
  player.photographs("gate");
  player.waitsFor("Start");
}

void createsTwoHeroesAndDeletesOne(Player& player) {
  deletes(player, "江枫");  // who waits for each newcomer
  // No hero is chosen after the deletion, so the start must be refused.
  player.taps("Start");
  readsAndConfirms(player, "Please choose a hero");
  player.taps("New hero");
  // The first hero keeps the form's defaults; only the second has its calling and sex chosen.
  creates(player, "红枫");
  player.taps("New hero");
  player.taps(named("taoist"));
  player.taps(named("female"));
  player.photographs("new-hero");
  creates(player, "青竹");
  // Chooses the older hero again, because deletes acts on the chosen one. After it is gone the
  // taoist must remain.
  player.taps(named("红枫/choice2"));
  player.lets(0.3f);
  player.photographs("waking");
  deletes(player, "红枫");
  EXPECT_TRUE(player.sees(Player::Target("Taoist").in("青竹")));
}

// The second dialog is opened by the answer to the first, while that one is closing. Both acts
// refer to the local answer, so both dialogs have to be answered before this returns.
void answersTwoDialogsInARow(Player& player) {
  std::string answer;
  GGAME::dialogs::ask("A question may be long: it goes on in the next line, and is broken between its words only.",
                      [&] {
                        const auto dialog = GGAME::CommonInputDialog::create();
                        dialog->setTips("Who asks?");
                        dialog->inputCallback = [&](const std::string& text) { answer = text; };
                        dialog->show();
                      });
  player.lets(0);
  player.reads("A question", named("confirm"));
  player.types("Lan");
  player.reads("Who asks?", named("confirm"));
  EXPECT_EQ(answer, "Lan");
}

// Ends with the confirmation and doesn't wait for the role scene, so it also serves where the
// server then refuses to let the hero go.
void asksToLeave(Player& player) {
  player.taps(named(GGAME::GGameMgr::isMobile() ? "leave" : "mainBar/out"));
  readsAndConfirms(player, "choose another hero");
}

void leavesTheWorld(Player& player) {
  asksToLeave(player);
  player.waitsFor("Start");
}
