// The player types, and somebody else acts: in each interface, in boxes of each kind.
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "support/Player.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"

namespace {

namespace dialogs = GGAME::dialogs;
namespace key = engine::key;
using GMODEL::models;

// Enters the world in the family given as the parameter. The buttons that accept and refuse have
// other names in the classic families, so tests use ok and no. The order of the fields matters:
// isClassic has to be set before the two targets that depend on it.
struct Typing : testing::TestWithParam<std::string> {
  Player player{{.family = GetParam()}};
  const bool isClassic = GetParam().starts_with("classic");
  const Player::Target ok = isClassic ? named("confirm") : Player::Target("All right");
  const Player::Target no = named(isClassic ? "cancel" : "quit");
  std::string heard;

  Typing() {
    player.logsIn();
    player.entersWorld("兰");
    if (auto* classic = GGAME::ClassicRoot::running()) classic->getStall();  // it is made late
  }

  // Makes an act that leaves a trace: each call adds its word and a space to heard, so "refused "
  // means one refusal and nothing else. Tests empty heard with std::exchange before the next
  // round.
  GGAME::Act hears(const std::string& what) {
    return [this, what] { heard += what + " "; };
  }
  // Tells an open but empty box, "", from no open box at all.
  static std::string typed() {
    return engine::TextInput::place() ? engine::TextInput::attached()->getContentText() : "(no keyboard)";
  }
};

/// Each is ready to be typed into, and left by Enter.
const struct {
  const char* name;
  // The order of the boxes counts: a later test takes the price box as boxes[2].
  void (*open)(Typing&);
} boxes[] = {{"chat", [](Typing& test) { test.player.hits(key::Enter); }},
             {"question", [](Typing&) { dialogs::prompt({.text = "How many coins?", .onAnswer = [](auto&) {}}); }},
             {"price", [](Typing&) { models()->getStallModel()->notify->showPriceDialog("Wolf Sabre"); }}};

// Both questions come between "71" and "2", and the text must still become "712". The first Enter
// ends the box and lets the remaining question appear. The second opens an empty chat line and
// doesn't accept, so heard stays empty until the button is tapped.
TEST_P(Typing, IsNotInterruptedByWhatOthersAskAndNoLineAnswersThem) {
  for (const auto& [name, open] : boxes) {
    SCOPED_TRACE(name);
    open(*this);
    player.lets(0.3f);
    player.types("71");
    // Its address is given to ask and later to withdraw, which ties the withdrawal to this one
    // question.
    const int withdrawn = 0;
    dialogs::ask("Trade with Ned?", hears("traded"), {}, &withdrawn);
    dialogs::ask("Join the Foxes?", hears("joined"), hears("refused"));
    player.types("2");
    EXPECT_EQ(typed(), "712");
    EXPECT_FALSE(player.sees("Join the Foxes?") || player.sees("Trade with Ned?"));
    dialogs::withdraw(&withdrawn);

    player.hits(key::Enter);
    player.waitsFor("Join the Foxes?");
    player.hits(key::Enter);
    EXPECT_EQ(typed(), "") << "that was for the next line";
    player.hits(key::Escape);
    EXPECT_EQ(heard, "");
    player.taps(no);
    EXPECT_EQ(std::exchange(heard, ""), "refused ");
  }
}

// The box keeps its text while notices come and go over it. Keys typed under a notice still reach
// the box: "7" and one "1" for each of the two notices make "711".
TEST_P(Typing, GoesOnAfterANoticeAsIfNothingHadBeen) {
  for (const auto& [name, open] : boxes) {
    SCOPED_TRACE(name);
    open(*this);
    player.lets(0.3f);
    player.types("7");
    // Once without an act and once with one, since the notice must close and give the box back in
    // both cases. Only the second leaves a word in heard.
    for (const GGAME::Act& leadsOn : {GGAME::Act(), hears("left")}) {
      dialogs::tell("Too few gems.", leadsOn);
      player.lets(0.5f);
      EXPECT_TRUE(player.sees("Too few gems."));
      player.types("1");
      player.taps(ok);
      EXPECT_FALSE(player.sees("Too few gems."));
    }
    EXPECT_EQ(typed(), "711");
    EXPECT_EQ(std::exchange(heard, ""), "left ");

    dialogs::tell("The game will close.", hears("closed"));
    // These two must not close the notice, but they do end the typing. Only the third Enter, with
    // no keyboard left, is taken as its answer.
    for (int line = 0; line < 2; ++line) player.hits(key::Enter);
    EXPECT_EQ(heard, "") << "they were meant for the text";
    EXPECT_EQ(typed(), "(no keyboard)") << "nobody would hear the next line";
    player.hits(key::Enter);
    EXPECT_EQ(std::exchange(heard, ""), "closed ");
    player.hits(key::Escape);
  }
  // No box is open here, so the first Enter already answers.
  dialogs::news("Somebody else has logged in.", hears("left"));
  player.hits(key::Enter);
  EXPECT_EQ(heard, "left ");
}

// The refused line is kept: the keyboard goes away with the message, and the next Enter brings
// back "!!71" whole, sign included.
TEST_P(Typing, EndsWithALineThatIsRefusedAndTheNextEnterGoesOnWithIt) {
  player.hits(key::Enter);
  player.types("!!71");
  player.hits(key::Enter);
  player.waitsFor("You have no team");
  EXPECT_EQ(typed(), "(no keyboard)");
  player.hits(key::Enter);
  EXPECT_EQ(typed(), "!!71");
}

// Neither Enter may end the price box: one comes while a question is up, the other while the line
// is lost. "6" is typed after the first and "0" after the second, so "60" proves that the same
// text outlived both.
TEST_P(Typing, OutlastsAnEnterThatIsLeftToTheChatOrComesWhileTheLineIsLost) {
  boxes[2].open(*this);
  dialogs::ask("Join the Foxes?", {});
  player.waitsFor("Join the Foxes?");
  player.hits(key::Enter);
  player.types("6");
  player.taps(no);
  GGAME::UIRoot::getInstance()->setLineLost(true);
  player.hits(key::Enter);
  GGAME::UIRoot::getInstance()->setLineLost(false);
  player.types("0");
  EXPECT_EQ(typed(), "60");
}

TEST_P(Typing, IsLeftByATapOnTheGreyWorldWithoutLosingWhatOthersHaveAsked) {
  auto* root = GGAME::UIRoot::getInstance();
  const GGAME::Act happens[] = {[=, this] { root->showDeath(hears("woke")); },
                                [this] { dialogs::ask("Join the Foxes?", hears("joined"), hears("refused")); }};
  // Tries both orders, death before question and question before death, as 1 - first picks the
  // other one.
  for (const int first : {0, 1}) {
    player.hits(key::Enter);
    player.lets(0.3f);
    player.types("71");
    happens[first](), happens[1 - first]();
    player.taps(engine::Vec2{900, 300});
    // Both dialogs are refused, yet only the question has an act for that. "woke" in heard would
    // mean that the refusal had woken the hero.
    for (int question = 0; question < 2; ++question) player.taps(no);
    EXPECT_EQ(std::exchange(heard, ""), "refused ");
    // Clears the dark world away, so that the second round starts like the first.
    root->hideDeath();
  }
}

TEST_P(Typing, EndsWithItsQuestionOnEscape) {
  for (const auto& [name, open] : boxes) {
    SCOPED_TRACE(name);
    open(*this);
    player.lets(0.3f);
    player.types("5");
    player.hits(key::Escape);
    EXPECT_EQ(typed(), "(no keyboard)");
    EXPECT_FALSE(player.sees("How many coins?") || player.sees("Wolf Sabre"));
  }
}

// The stall's opening is reported straight to the model while its price is still being typed. The
// box must close with its dialog, as there is nothing left to price.
TEST_P(Typing, OfAPriceEndsWithTheStall) {
  auto& stall = *models()->getStallModel();
  stall.notify->openStallView();
  stall.notify->showPriceDialog("Wolf Sabre");
  player.lets(0.3f);
  player.types("5");
  stall.onStartStall("Blades");
  EXPECT_EQ(typed(), "(no keyboard)");
  EXPECT_FALSE(player.sees("Wolf Sabre"));
}

// A type of its own, so that its test can be run for the touch families alone.
struct TypingByTouch : Typing {};

TEST_P(TypingByTouch, BeginsBehindTheSignOfTheChosenChannel) {
  player.hits(key::Enter);
  player.waitsFor("Channel");
  player.taps("Channel");
  player.taps(Player::Target("Team").in("chat"));
  EXPECT_EQ(typed(), "!!");
}

FOR_ALL_FAMILIES(Typing);
FOR_FAMILIES(TypingByTouch, "touch", "classic-touch");

}  // namespace
