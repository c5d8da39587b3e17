/*
 * Checks by opacity how the grid marks the player's cell, a wall and free cells, with no sprite
 * far away.
 */
#include "shelf/GLayer_GameGrid.h"

#include "support/game/WorldStage.h"
#include "world/map/GMap.h"

TEST_F(WorldStage, TheGridTellsThePlayersCellWallsAndFreeCellsApart) {
  enterMap(MadeUpMap{.width = 64, .height = 64}.walls({{22, 20}}));
  const auto grid = engine::create<GGAME::GLayer_GameGrid>();
  grid->onEnterMap(hero.getMap(), start);
  grid->updateMoveEnd({21, 20});
  // Sprites are keyed by row times map width plus column: x 21 gives 20 * 64 + 21 = 1301.
  const auto sprite = [&](int x) { return grid->findSprite(20 * 64 + x); };
  for (const auto [x, opacity] : {std::pair{20, 192}, {21, 255}, {22, 160}, {33, 192}})
    EXPECT_EQ(sprite(x)->opacity(), opacity) << x;
  EXPECT_FALSE(sprite(8));
}
