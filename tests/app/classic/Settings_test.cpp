/*
 * Runs two tests per classic family: a player's settings and purchases, and a game master making
 * goods. The fixture gives each test a new player, which lets the second log in with another
 * account.
 */
#include "app/classic/SettingsSteps.h"
#include "support/Player.h"

namespace {

struct ClassicSettingsTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
};
INSTANTIATE_TEST_SUITE_P(, ClassicSettingsTour, testing::Values("classic", "classic-touch"),
                         [](auto& info) { return info.index == 0 ? "desktop" : "touch"; });

TEST_P(ClassicSettingsTour, OptionsAreChangedAndGoodsBought) {
  player.logsIn();
  player.entersWorld("沈青");
  changesSettings(player);
  looksAtTheSimpleSettings(player);
  buysInTheMall(player);
}

TEST_P(ClassicSettingsTour, AGameMasterMakesGoods) {
  player.logsIn("master", "master");
  player.entersWorld("Warden");
  makesGoodsAsGameMaster(player);
}

}  // namespace
