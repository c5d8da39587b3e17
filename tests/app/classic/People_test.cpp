/*
 * Plays the steps among people in one session, for the mouse and then for touch. They share one
 * hero and one server, so friends, guild and goods carry over from step to step.
 */
#include "app/classic/PeopleSteps.h"
#include "support/Player.h"

namespace {

struct ClassicPeopleTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
};
INSTANTIATE_TEST_SUITE_P(, ClassicPeopleTour, testing::Values("classic", "classic-touch"),
                         [](auto& info) { return info.index == 0 ? "desktop" : "touch"; });

TEST_P(ClassicPeopleTour, FriendsRankingsAGuildAndATrade) {
  player.logsIn();
  player.entersWorld("沈青");
  keepsFriends(player);
  readsRankings(player);
  leadsAGuild(player);
  tradesWithThePedlar(player);
}

}  // namespace
