/*
 * Takes one new player through the map, the chat and a team, once in each classic family, all in
 * the same sitting.
 */
#include "TeamSteps.h"

using ClassicTeamTour = testing::TestWithParam<std::string>;

TEST_P(ClassicTeamTour, ThePlayerUsesTheMapChatsAndTeamsUp) {
  Player player{{.family = GetParam()}};
  player.logsIn();
  player.entersWorld("沈青");
  walksByTheMap(player);
  chats(player);
  teamsUp(player, "沈青");
}

INSTANTIATE_TEST_SUITE_P(, ClassicTeamTour, testing::Values("classic", "classic-touch"),
                         [](auto& run) { return run.param == "classic" ? "desktop" : "touch"; });
