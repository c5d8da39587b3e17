/*
 * Plays the visits to NPCs and then the stalls in one session, once per classic family, so the
 * second part starts with the coins and goods the first one left.
 */
#include "NpcSteps.h"

using ClassicNpcTour = testing::TestWithParam<std::string>;

TEST_P(ClassicNpcTour, ThePlayerDealsWithNpcsAndKeepsAStall) {
  Player player{{.family = GetParam()}};
  player.logsIn();
  player.entersWorld("沈青");
  buysRepairsAndStores(player, "沈青");
  buysAtAStallAndKeepsOne(player, "沈青");
}

INSTANTIATE_TEST_SUITE_P(, ClassicNpcTour, testing::Values("classic", "classic-touch"),
                         [](auto& run) { return run.param == "classic" ? "desktop" : "touch"; });
