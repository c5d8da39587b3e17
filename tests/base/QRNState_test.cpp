/*
 * Checks that a guild counts only while it is listed and the war is active, and that ending the
 * war empties the list.
 */
#include "base/QRNState.h"

#include <gtest/gtest.h>

TEST(QRNState, ForgetsTheGuildsWhenTheWarIsOver) {
  GASSIST::QRNState war;
  war.guilds = {"Lanterns", ""};
  EXPECT_FALSE(war.inQRNWar("Lanterns")) << "not yet";
  war.setActive(true);
  EXPECT_TRUE(war.inQRNWar("Lanterns"));
  EXPECT_FALSE(war.inQRNWar("lanterns"));
  EXPECT_FALSE(war.inQRNWar("")) << "who has no guild";
  war.setActive(false);
  war.setActive(true);
  EXPECT_FALSE(war.inQRNWar("Lanterns"));
}
