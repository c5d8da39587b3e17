// Forms on the way into the game, while somebody speaks, the servers are slow or full, and clicks are doubled.
#include "engine/scene/dispatcher.h"
#include "engine/scene/ime.h"
#include "engine/ui/editbox.h"
#include "net/wire/MsgId.h"
#include "support/Player.h"
#include "widget/Dialogs.h"

using namespace engine;

namespace {

// Drives the login, account and hero forms in every family while messages, slow answers and double
// clicks get in the way. The helpers smooth over the differences between classic and other
// families, such as button names and the way to the login form. Most checks ask which text the box
// with the keyboard holds, so they fail when a form loses its text, its cursor or its focus. Slow
// or refusing servers are set up through the player's own sample server.
struct EntryForms : testing::TestWithParam<const char*> {
  // Gives "nowhere" when no box has the keyboard, so that a lost focus shows in the failed
  // comparison.
  static std::string typed() { return TextInput::attached() ? TextInput::attached()->getContentText() : "nowhere"; }
  static bool isAtAPassword() {
    const auto* box = dynamic_cast<const EditBox*>(TextInput::place());
    return box && box->isPassword();
  }
  void isTold() {
    GGAME::dialogs::tell("The servers rest at noon.");
    isRefused("at noon");
  }
  // Types half, lets a message come up and go, then types the rest: "maple" is cut into "ma" and
  // "ple". The cut counts bytes, so the text should be plain ASCII.
  void isInterrupted(const std::string& text) {
    const size_t half = text.size() / 2;
    player.types(text.substr(0, half));
    isTold();
    player.types(text.substr(half));
    EXPECT_EQ(typed(), text);
  }
  void goesToTheLoginForm() {
    if (isClassic) return player.waitsFor("Log in");
    player.waitsFor("Choose a server");
    player.taps("(North)");
    player.taps("Go on");
    player.reads("Opening", "Understood");
  }
  // Tab follows each text, the last one too. An empty text leaves its box as it is and moves on.
  void fillsIn(std::initializer_list<const char*> texts) {
    for (const char* text : texts) player.types(text), player.hits(key::Tab);
  }
  void isRefused(const std::string& why) { player.reads(why, isClassic ? named("confirm") : "All right"); }
  const bool isClassic = std::string(GetParam()).starts_with("classic");
  Player player{{.family = GetParam()}};
};
FOR_ALL_FAMILIES(EntryForms);

}  // namespace

TEST_P(EntryForms, KeepTheirKeyboardWhereItWas) {
  const std::string send = isClassic ? "OK" : "Create", back = isClassic ? "Cancel" : "Back";
  goesToTheLoginForm();
  player.taps("New password");
  // The Tab after the fourth text leads to a box that is already filled, which the next check
  // makes use of.
  for (const char* text : {"maple", "leaf1", "leaf2", "leaf2"}) isInterrupted(text), player.hits(key::Tab);
  player.types("lin");
  EXPECT_EQ(typed(), "lin") << "Tab has selected what stood there";
  // These letters are still being composed in an input method when the message opens. They must be
  // kept behind "lin", not dropped.
  Dispatcher::push({InputEvent::Composition, 0, {}, {}, "hao"});
  player.lets(0.1f);
  isTold();
  EXPECT_EQ(typed(), "linhao");
  player.taps(back);

  player.taps("New account");
  player.types("map");
  player.taps(send);
  isRefused("at least 4");
  // The refusal must leave text and cursor alone: "map" and "le" make "maple" only if the cursor
  // is still at the end.
  player.types("le");
  EXPECT_EQ(typed(), "maple");
  player.taps(back);

  isInterrupted("master");
  // Sent without a password. The refusal must move the keyboard to the password box, as the next
  // text is typed without a click.
  player.taps(isClassic ? "Log in" : "Enter");
  isRefused("password");
  player.types("wrong");
  player.hits(key::Enter);
  isRefused("password");
  player.types("master");
  EXPECT_EQ(typed(), "master") << "a wrong password is typed anew";
  player.hits(key::Enter);
  player.waitsFor(isClassic ? "Start" : "Your heroes");
  player.taps(isClassic ? "New hero" : "New");
  isInterrupted("Lin");
}

TEST_P(EntryForms, KeepANameThatIsRefusedUntilTheHeroIsThere) {
  player.logsIn("master", "master");
  player.taps(isClassic ? "New hero" : "New");
  player.types("Ann");
  player.hits(key::Enter);
  player.waitsFor("Copy it");
  // The two must differ: the hint about the keys is shown just where the family isn't a touch one.
  EXPECT_NE(player.sees("Ctrl+V"), std::string(GetParam()).ends_with("touch"));
  player.taps(isClassic ? named("confirm") : "Yes");
  // Agreeing to the message has put the proposed name on the clipboard, and the form still has the
  // keyboard to paste it.
  player.hits(Player::keyOf('V'), {key::LeftCtrl});
  EXPECT_EQ(typed(), "Lin林");
  player.hits(Player::keyOf('A'), {key::LeftCtrl});
  player.types("兰");
  player.hits(key::Enter);
  isRefused("is taken");
  // The refused name is selected, so typing replaces it; otherwise the box would hold both
  // characters.
  player.types("竹");
  EXPECT_EQ(typed(), "竹");
  player.hits(key::Enter);
  // The form goes away only when the hero has been made, not when the name is sent.
  player.waitsUntil([&] { return !player.sees(named(isClassic ? "newRole" : "createRole")); }, 5);
  EXPECT_TRUE(player.sees("竹"));
}

TEST_P(EntryForms, LeaveAFullWorldInPeaceOnceThePlayerTurnsToSomethingElse) {
  player.logsIn();
  const char* const start = isClassic ? "Start" : "Enter the world";
  // Counts what has reached the server, as repeated requests don't show on the screen.
  const auto asked = [&] { return player.server().count(sample::Port::game, GNET::ClientMsgId::EnterGame); };
  const auto isAskedUntil = [&](const GGAME::Act& turns) {
    // Enough refusals are queued that the client can't run out of them while it keeps asking.
    for (int refusal = 0; refusal < 100; ++refusal) player.server().refuseNext(GNET::ClientMsgId::EnterGame, 93);
    player.taps(start);
    isRefused("Too many people");
    const int before = asked();
    player.lets(2);
    // At least two more requests without a tap show that the client asks again by itself.
    EXPECT_GT(asked(), before + 1);
    EXPECT_FALSE(player.sees("Too many people")) << "once is enough";
    turns();
    player.lets(0.5f);
    // The pause before this lets a request already on its way arrive, so that it isn't taken for a
    // new one.
    const int then = asked();
    player.lets(2);
    EXPECT_EQ(asked(), then);
  };
  isAskedUntil([&] { player.taps(isClassic ? Player::Target("Choose").in("兰") : "兰"); });
  player.taps("Delete");
  player.reads("will be deleted", isClassic ? named("confirm") : "Yes");
  isAskedUntil([&] { player.taps(isClassic ? "New hero" : "New"); });
  if (!isClassic) return;  // the form covers the button
  player.types("Li");
  // In the classic families the start button stays within reach beside the form. One more letter
  // in the name is enough to end the asking.
  isAskedUntil([&] { player.types("n"); });
  isAskedUntil([&] {
    player.hits(key::Enter);
    player.reads("last character", named("cancel"));
  });
  player.taps("New hero");
  isAskedUntil([&] {
    player.taps("Exit");
    player.logsIn();
  });
}

TEST_P(EntryForms, StayWhenALineWakesThatWasTakenForLost) {
  player.logsIn();
  player.server().disturb(sample::Port::game, {.delay = 8000});
  player.taps(isClassic ? "Start" : "Enter the world");
  isRefused("connection was lost");
  const char* const login = isClassic ? "Log in" : "Choose a server";
  player.waitsFor(login);
  // The pause is as long as the delay, so the late answer arrives while the login is shown and
  // must not lead away from it.
  player.lets(8);
  EXPECT_TRUE(player.sees(login));
}

TEST_P(EntryForms, AreSentOnceHoweverLongTheAnswerTakes) {
  goesToTheLoginForm();
  player.server().disturb(sample::Port::login, {.delay = 5000});
  // The second tap comes at 4, before the answer due at 5. Had it been sent too, its answer would
  // come at about 9, well within the 6 waited after the first, and would open another message.
  const auto isAskedTwice = [&](const char* button, const std::string& answer) {
    player.taps(button);
    player.lets(4);
    player.taps(button);
    isRefused(answer);
    player.lets(6);
    EXPECT_FALSE(player.sees(isClassic ? named("confirm") : Player::Target("All right")));
  };
  player.taps("New account");
  fillsIn({"maple", "leaf1", "leaf1"});
  if (isClassic) fillsIn({"", "", "1990/01/31", "Who?", "Ann", "Where?", "Here"});
  isAskedTwice(isClassic ? "OK" : "Create", "account is ready");
  // After the message the keyboard must be at the password, as the new one is typed without a
  // click.
  EXPECT_TRUE(isAtAPassword());
  player.types("leaf1");
  player.taps("New password");
  fillsIn({"maple", "leaf1", "leaf2", "leaf2"});
  isAskedTwice(isClassic ? "OK" : "Change", "password was changed");
  player.types("leaf2");
  player.hits(key::Enter);
  player.waitsFor(isClassic ? "Start" : "Your heroes");
}

TEST_P(EntryForms, StayOpenAfterADoubleClickAndBehindTheNews) {
  goesToTheLoginForm();
  const char* const back = isClassic ? "Cancel" : "Back";
  for (const char* form : {"New account", "New password"}) {
    SCOPED_TRACE(form);
    // The second click of the pair falls on the form that the first has opened, and must neither
    // close it nor move its keyboard.
    player.doubleTaps(*screen::find(form) + Vec2{0, 6});  // where the form has a box, in the classic ones
    fillsIn({"maple"});
    player.types("lea");
    if (!isClassic) {
      // Reading the news leads away from the login and back. The half-typed password must still be
      // there, so that "f" completes "leaf".
      player.doubleTaps("icon/mail");
      player.taps("Understood");
      player.taps(named("back"));
      player.taps("Go on");
    }
    player.types("f");
    EXPECT_EQ(typed(), "leaf");
    EXPECT_TRUE(isAtAPassword()) << "the second box";
    player.taps(back);
  }
  for (const char* text : {"master", "master"}) player.types(text), player.hits(key::Enter);
  player.waitsFor(isClassic ? "Start" : "Your heroes");
  // The second round finds a name left over from the first: the box must hold "Lin" once, not
  // twice.
  for (int time = 0; time < 2; ++time) {
    player.doubleTaps(isClassic ? "New hero" : "New");
    player.types("Lin");
    EXPECT_EQ(typed(), "Lin");
    player.taps(named(isClassic ? "newRole/close" : "createRole/close"));
  }
}
