// All of a classic interface in one sitting, each step in the state that the others have left.
// See build/pictures/tour/.
#include "EntrySteps.h"
#include "FieldSteps.h"
#include "GoodsSteps.h"
#include "NpcSteps.h"
#include "PadSteps.h"
#include "PeopleSteps.h"
#include "SettingsSteps.h"
#include "TeamSteps.h"
#include "app/Yard.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

// Googletest builds a new fixture for each family, so one player goes through all the parts of a
// run and is not carried over to the next.
struct ClassicTour : testing::TestWithParam<std::string> {
  Player player{{.family = GetParam()}};
  const bool byTouch = GetParam() == "classic-touch";
  const std::string warrior = "沈青";

  // Needs a hero in the world, as it leaves the world first; the account's name serves as its
  // password too.
  void changesAccount(const std::string& account) {
    leavesTheWorld(player);
    player.taps("Exit");
    player.logsIn(account, account);
  }

  // Ends in the world, where changesAccount expects the player to be.
  void asANewcomer() {
    registersChangesThePasswordAndLogsIn(player);
    createsTwoHeroesAndDeletesOne(player);
    player.entersWorld("青竹");
    player.photographs("a newcomer");
    answersTwoDialogsInARow(player);
    walksAcrossTheMeadow(player);
  }

  void asAWarriorInTown() {
    changesAccount("demo");
    player.entersWorld(warrior);
    walksByTheMap(player);
    equipsAndMovesGoods(player);
    readsTheCharacterPanel(player);
    if (!byTouch) seesTheBagAsAPlainTable(player);
    chats(player);
    meetsAnotherPlayer(player);
    teamsUp(player, warrior);
    tradesWithThePedlar(player);
    buysRepairsAndStores(player, warrior);
    buysAtAStallAndKeepsOne(player, warrior);
    leadsAGuild(player);
    keepsFriends(player);
    readsRankings(player);
    buysInTheMall(player);
    changesSettings(player);
    looksAtTheSimpleSettings(player);
  }

  void asAMageInTheField() {
    leavesTheWorld(player);
    player.entersWorld("兰");
    if (byTouch) {
      opensTheFunctionBar(player);
      opensAnotherPlayersMenu(player);
      fightsWithThePad(player);
      fillsThePadAndTheBelt(player);
      showsTheWheelAndTheAvatar(player);
    } else {
      givesASkillAKey(player);
      fightsWithTheMouse(player);
    }
    diesAndRevives(player);
    isHeldBackInAFight(player);
  }

  void asTheWarriorAgain() {
    constexpr int moonSabre = 1002;
    leavesTheWorld(player);
    player.entersWorld(warrior);
    // The sabre must be in place 0 after another hero has played. With nothing worn there the
    // number is 0, so the test reports a failure instead of reading through a null pointer.
    const auto* weapon = GCORE::GPlayerHost::getInstance()->body.getGoods(0);
    EXPECT_EQ(weapon ? weapon->configId : 0, moonSabre);
    trainsInTheYard(player, *player.server().world().hero(warrior), "belt/cell3", "pad/slot0");
  }

  void asAGameMaster() {
    changesAccount("master");
    player.entersWorld("Warden");
    makesGoodsAsGameMaster(player);
  }
};

TEST_P(ClassicTour, FromANewAccountThroughEveryPanel) {
  // The order is fixed: every part but the first begins by leaving the world, which the part
  // before has to have entered.
  for (const auto part : {&ClassicTour::asANewcomer, &ClassicTour::asAWarriorInTown, &ClassicTour::asAMageInTheField,
                          &ClassicTour::asTheWarriorAgain, &ClassicTour::asAGameMaster}) {
    (this->*part)();
    // A stuck player ends the run here, since the later parts would only fail in its wake.
    ASSERT_FALSE(player.isStuck());
  }
}

INSTANTIATE_TEST_SUITE_P(, ClassicTour, testing::Values("classic", "classic-touch"),
                         [](auto& run) { return run.index ? "touch" : "desktop"; });

}  // namespace
