// The HUD of both families at work, to be looked at in build/pictures/tour/.
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "sample/server/World.h"
#include "support/Player.h"
#include "world/actors/hero/GPlayerHost.h"

// Takes one hero through a session at several window sizes: drinking, a look at a busy HUD,
// leaving, and coming back. The pictures are for the eye; the checks only make sure that each step
// has happened.
struct HudTour : testing::TestWithParam<std::pair<std::string, std::string>> {
  Player player{{.family = GetParam().first, .window = GetParam().second}};
  const bool byTouch = GetParam().first == "touch";
};

TEST_P(HudTour, DrinksAsksAndLeaves) {
  player.logsIn();
  player.entersWorld("沈青");
  auto* host = GCORE::GPlayerHost::getInstance();
  auto* model = GMODEL::models()->getPanelModel();
  ASSERT_TRUE(host->belt.getGoods(0));
  const int potions = host->belt.getGoods(0)->count;
  player.lets(1);
  byTouch ? player.taps(named("equipPanel/panel1")) : player.hits(Player::keyOf('1'));
  // The count falls only once the server has answered, so this waits for exactly one potion less
  // than before.
  player.waitsUntil([&] { return host->belt.getGoods(0)->count == potions - 1; });

  player.taps(named("activity4"));
  player.reads("a purse for every newcomer", "Another time.");

  // The model is fed directly from here on, so that countdowns, calls and tips all stand on the
  // screen at once for the picture.
  host->dashenmoLv = host->xiaoshenmoLv = 10;
  model->setShutInfo(40);
  model->braverySeconds = 125;
  model->fbCountdown = "The gate closes in 4:10";
  model->findNextTarget(true);
  model->addCallMessageString(R"({"data": [{"t": "The siege begins "}, {"t": "at eight", "b": 0}]})");
  player.lets(1.1f);
  model->addCheckMPTips();
  model->addRightTips(2, "Experience +120");
  byTouch ? player.lets(0.1f) : player.hovers(named("rightPanel/layer3"));
  player.photographs("busy");
  if (byTouch) {
    player.taps(named("statePanel/panel2"));
    player.taps(named("btnSwitch"));
    player.photographs("menu");
    player.taps(named("statePanel/panel2"));  // the open menu hides the buttons below the map
  } else {
    EXPECT_TRUE(player.sees("Bag (F9)"));
  }

  byTouch ? player.taps(named("but_out")) : player.hits(Player::keyOf('X'), {engine::key::LeftAlt});
  player.waitsFor("choose another hero");
  player.taps(named("sure"));
  // The HUD must be gone before the hero enters again, or the last check could be met by the old
  // one. That check waits until the new HUD shows hit points.
  player.waitsUntil([&] { return !player.sees(named("hpPanel")); });
  player.entersWorld("沈青");
  player.waitsFor(screen::Target("/").in("hpText"));
}

INSTANTIATE_TEST_SUITE_P(Families, HudTour,
                         testing::Values(std::pair{"touch", "1280x720"}, std::pair{"touch", "1920x900"},
                                         std::pair{"desktop", "960x540"}),
                         [](const auto& info) { return info.param.first + "_" + info.param.second; });
