/*
 * Checks what the root layer lays over the world: notices, questions, the death prompt, the lost
 * line and the advert. Each case looks at which text wins and whether taps still reach the world,
 * where a tap would otherwise send a request.
 */
#include "support/game/ClassicStage.h"
#include "ui/classic/goods/BagBase.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/dialog/CommonInputDialog.h"

using namespace GGAME;
using screen::shows;

namespace {

using Root = ClassicBoth;
FOR_BOTH_CLASSIC(Root);

const auto yes = screen::named("confirm"), no = screen::named("cancel");

TEST_P(Root, ShowsPingAndPlace) {
  root().onPing(35);
  EXPECT_TRUE(shows("Ping: 35"));
  EXPECT_TRUE(shows("20. 20"));
}

TEST_P(Root, ANewQuestionReplacesTheOldOneButNotTheFieldToTypeIn) {
  const auto input = CommonInputDialog::create();
  input->setTips("How many?");
  input->show();
  dialogs::confirm("First?", [] {});
  dialogs::confirm("Second?", [] {});
  EXPECT_FALSE(shows("First?"));
  EXPECT_TRUE(shows("Second?"));
  EXPECT_TRUE(shows("How many?"));
}

TEST_P(Root, NothingTakesThePlaceOfANoticeThatLeadsOn) {
  int ways = 0;
  const auto leadOn = [&ways] { ++ways; };
  dialogs::tell("You were thrown out", leadOn);
  // The address of ways only marks whose notice this is, so that withdraw can find it again. The
  // withdrawn notice never runs its action, which leaves the count at one.
  dialogs::tell("The game will close", leadOn, &ways);
  dialogs::ask("Join the team?", [] {});
  EXPECT_TRUE(shows("You were thrown out"));
  taps(yes);
  EXPECT_TRUE(shows("The game will close"));
  dialogs::withdraw(&ways);
  EXPECT_TRUE(shows("Join the team?"));
  dialogs::tell("Not in a guild");
  EXPECT_FALSE(shows("Join the team?"));
  EXPECT_EQ(ways, 1);
}

TEST_P(Root, TheDeadWhoSayNoAreAskedAgainByATapOnTheWorld) {
  int revived = 0;
  root().showDeath([&] { ++revived; });
  pass(0.5f);
  taps(no);
  EXPECT_FALSE(shows("Wake at the gate"));
  // This tap brings the question back instead of making the hero walk, so nothing is sent.
  taps(pointOf({22, 18}));
  taps(yes);
  EXPECT_EQ(revived, 1);
  EXPECT_THAT(sent(), testing::IsEmpty());

  root().showDeath([] {});
  root().hideDeath();
  EXPECT_FALSE(shows("Wake at the gate"));
}

TEST_P(Root, WhileTheLineIsLostOnlyTheWaysOutCanBeUsed) {
  root().onPing(35);
  root().setLineLost(true);
  EXPECT_FALSE(shows("Ping: 35"));
  taps(pointOf({26, 18}));
  hits(engine::key::F9);
  EXPECT_FALSE(root().getBag()->isVisible());
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps("Leave");
  EXPECT_TRUE(shows("choose another hero?"));
  taps(no);
  root().setLineLost(false);
  EXPECT_FALSE(shows("The connection is lost"));
}

TEST_P(Root, TheAdvertKeepsInputFromTheWorldUntilItIsConfirmed) {
  root().showAdvert("Welcome\\\\Be kind");
  // The two backslashes end two lines, so the texts stand 28 units apart with an empty line
  // between them.
  EXPECT_NEAR(placeOf("Welcome").y - placeOf("Be kind").y, 28, 0.5);
  taps(pointOf({26, 18}));
  EXPECT_THAT(sent(), testing::IsEmpty());
  hits(engine::key::Enter);
  // Closing the advert sends exactly one message; the tap before it sent none.
  EXPECT_EQ(sent().size(), 1u);
  root().removeAdvert();
  EXPECT_FALSE(shows("Welcome"));
}

}  // namespace
