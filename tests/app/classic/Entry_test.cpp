#include "EntrySteps.h"
#include "data/StringConfigMgr.h"
#include "engine/io/platform.h"
#include "net/GNetWorkMgr.h"
#include "ui/classic/Pieces.h"
#include "widget/dialog/CommonInputDialog.h"
#include "world/GGameMgr.h"

namespace {
struct ClassicEntryTour : testing::TestWithParam<const char*> {};
}  // namespace

TEST_P(ClassicEntryTour, LeadsANewPlayerIntoTheWorld) {
  Player player({.family = GetParam()});
  registersChangesThePasswordAndLogsIn(player);
  createsTwoHeroesAndDeletesOne(player);
  player.entersWorld("青竹");

  std::string answer;
  GGAME::pieces::ask("A question may be long: it goes on in the next line, and is broken between its words only.", [&] {
    const auto dialog = GGAME::CommonInputDialog::create();
    dialog->setTips("Who asks?");
    dialog->inputCallback = [&](const std::string& text) { answer = text; };
    dialog->show();
  });
  player.reads("A question", named("confirm"));
  player.types("Lan");
  player.reads("Who asks?", named("confirm"));
  EXPECT_EQ(answer, "Lan");
}

INSTANTIATE_TEST_SUITE_P(, ClassicEntryTour, testing::Values("classic", "classic-touch"),
                         [](const auto& test) { return test.index ? "Touch" : "Desktop"; });

TEST(ClassicEntry, TellsOfRefusalsAndAsksABusyServerAgain) {
  constexpr int enterGame = int(GNET::ClientMsgId::EnterGame), busy = 93;
  engine::Platform::setProtectionKey(engine::Data(32, 7));  // without one no password is kept
  Player player({.family = "classic"});
  player.waitsFor("Log in");
  EXPECT_EQ(GGAME::GGameMgr::getInstance()->classicScale, 1);
  for (const char* text : {"demo", "wrong"}) {
    player.types(text);
    player.hits(engine::key::Enter);
  }
  player.reads(GSET::text("err_login_tip"), named("confirm"));
  player.logsIn();
  player.photographs("heroes");

  player.taps("Exit");
  player.taps("Log in");  // account and password are remembered
  player.waitsFor("Start");
  GNET::GNetWorkMgr::getInstance()->close();
  player.reads("The connection was lost", named("confirm"));
  player.logsIn();

  player.server().refuseNext(enterGame, 7);
  player.hits(engine::key::Enter);
  player.reads("(7)", named("confirm"));
  player.server().refuseNext(enterGame, busy);
  player.entersWorld("兰");
}
