/*
 * Puts one goods icon into a cell and checks that its count and its mark follow it. Both are
 * children of the cell and not of the icon, so hiding the icon doesn't hide them by itself.
 */
#include "ui/common/goods/SpriteStuff.h"

#include "support/game/WorldStage.h"
#include "widget/text/GLableOutline.h"

namespace {

using GGAME::SpriteStuff;

struct GoodsIcon : WorldStage {
  GoodsIcon() { cell->setContentSize({42, 42}); }
  bool shows(const char* part) const { return cell->childByName(part) && cell->childByName(part)->isVisible(); }

  engine::RefPtr<engine::Node> cell = engine::Node::create();
  SpriteStuff& icon = *SpriteStuff::createIn(cell, 1);
  GCORE::GGoods potion{14, 1, ""}, sabre{1001, 300, ""}, unknown{60000, 1, ""};
};

TEST_F(GoodsIcon, CountAndMarkComeAndGoWithIt) {
  icon.setGoods(&potion);
  icon.setStallState();
  EXPECT_EQ(cell->child<CE::GLableOutline>("count")->getString(), "1");
  icon.setVisible(false);
  EXPECT_FALSE(shows("count") || shows("chosen"));
  icon.setVisible(true);
  EXPECT_TRUE(shows("count") && shows("chosen") && icon.isStallState());

  // New goods start without the mark of the old ones, and the sabre shows no count in spite of its
  // 300.
  icon.setGoods(&sabre);
  EXPECT_TRUE(shows("icon"));
  EXPECT_FALSE(shows("count") || shows("chosen"));
  icon.setChooseState();
  EXPECT_TRUE(shows("chosen") && icon.opacity() == 255);
  icon.setStallState();
  EXPECT_TRUE(shows("chosen") && icon.opacity() < 255) << "what is on sale is faint";

  // For goods without an icon neither marking nor showing brings anything up.
  icon.setGoods(&unknown);
  icon.setChooseState();
  icon.setVisible(true);
  EXPECT_FALSE(shows("icon") || shows("chosen"));
}

}  // namespace
