/*
 * Drives a bag table by mouse: a hover describes the goods, a drag moves them and a double tap
 * uses them.
 */
#include "shelf/GBagTable.h"

#include "support/game/ClassicGoodsStage.h"

using engine::Vec2;
using screen::shows;
using testing::ElementsAre;

TEST_F(ClassicGoodsDesktop, ThePlainTableDescribesMovesAndUsesGoods) {
  put(hero.bag, 9, Sword), put(hero.bag, 0, Book);
  const auto table = engine::create<GGAME::GBagTable>();
  bag().addChild(table);
  EXPECT_EQ(table->indexOfCell({33, 150}), -1);
  // The second cell of the second row is place 9, so a row has eight cells.
  const Vec2 first = table->toWorld({16, 150}), tenth = table->toWorld({52, 110});
  hovers(tenth);
  EXPECT_TRUE(shows("Sword") && shows("Attack 1-4"));
  brings(tenth, table->toWorld({90, 150}));
  EXPECT_THAT(moved(), ElementsAre(0, 9, 0, 2));
  doubleTaps(first);
  EXPECT_THAT(took(GNET::ExtRequestId::UseGoods, 2), ElementsAre(0, 0));
}
