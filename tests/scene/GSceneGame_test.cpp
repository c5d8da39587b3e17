#include "support/game/WorldStage.h"

TEST_F(WorldStage, Smoke) {
  serverAgrees = true;
  addMonster(5, {22, 20});
  addPlayer(6, {22, 22});
  hero.goMove(6);
  pass(1);
  EXPECT_EQ(hero.getPosition(), (GCell{19, 20}));
  EXPECT_THAT(shown(), testing::SizeIs(0));
}
