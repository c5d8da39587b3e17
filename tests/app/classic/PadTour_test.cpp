/*
 * Runs the touch steps and the desktop step as two separate tests, each with a fresh player who
 * enters as 兰 before the first step.
 */
#include "PadSteps.h"
#include "support/Player.h"

namespace {

TEST(ClassicPadTour, ByTouch) {
  Player player({.family = "classic-touch"});
  player.logsIn();
  player.entersWorld("兰");
  opensTheFunctionBar(player);
  opensAnotherPlayersMenu(player);
  fightsWithThePad(player);
  fillsThePadAndTheBelt(player);
  showsTheWheelAndTheAvatar(player);
}

TEST(ClassicPadTour, WithTheMouse) {
  Player player({.family = "classic"});
  player.logsIn();
  player.entersWorld("兰");
  givesASkillAKey(player);
}

}  // namespace
