/*
 * Checks that a role can be crossed only on a map's safe ground while the server's switch is on,
 * and that going idle renews the previous server cell only when the role stands on its server
 * cell.
 */
#include "world/actors/GRole.h"

#include "support/game/WorldStage.h"

using Role = WorldStage;

TEST_F(Role, CanBeWalkedThroughInASafeAreaIfTheServerSaysSo) {
  GCORE::GMap map;
  map.name = "Cloud Pass";
  GCORE::GRole role;
  role.setPosition(30, 18);
  hub.safeAreaCross = 1;
  // Without a map there is no safe area to look up.
  EXPECT_FALSE(role.inCanCrossArea());
  role.setMap(&map);
  EXPECT_TRUE(role.inCanCrossArea());
  role.setPosition(30, 30);
  EXPECT_FALSE(role.inCanCrossArea());
  role.setPosition(30, 18);
  hub.safeAreaCross = 0;
  EXPECT_FALSE(role.inCanCrossArea());
}

TEST_F(Role, ForgetsWhereItCameFromOnceItStandsWhereTheServerHasIt) {
  GCORE::GRole role;
  role.setPosition(5, 5);
  role.previousServerCell = {4, 5};
  role.serverCell = {6, 5};
  role.ss_goIdle(0);
  EXPECT_EQ(role.previousServerCell, (GCell{4, 5}));
  role.setPosition(6, 5);
  role.ss_goIdle(0);
  EXPECT_EQ(role.previousServerCell, (GCell{6, 5}));
}
