/*
 * Feeds lines to the passing tips and moves time on by hand in steps of an eighth of a second,
 * which a float holds exactly, so that frame counts give the same result in each run.
 */
#include "ui/common/hud/FlashTip.h"

#include <gmock/gmock.h>

#include <map>

#include "support/Stage.h"
#include "widget/text/GLableOutline.h"

using testing::ElementsAre;

struct PassingLines : Stage {
  /// From the top, each with its height.
  std::vector<std::string> shown() const {
    std::map<float, std::string, std::greater<>> byHeight;
    for (auto& child : tips->children())
      if (child->isVisible()) byHeight[child->position().y] = static_cast<CE::GLableOutline&>(*child).getString();
    std::vector<std::string> lines;
    for (auto& [y, text] : byHeight) lines.push_back(text + "@" + std::to_string(int(y)));
    return lines;
  }
  void frames(int count) {
    while (count--) tips->update(0.125f);
  }

  const engine::RefPtr<GGAME::FlashTip> tips = GGAME::FlashTip::create();
};

TEST_F(PassingLines, KeepTheLastSixAndLeaveOneByOneWithoutGaps) {
  for (auto* text : {"a", "b", "c", "d", "e", "f", "g", ""}) tips->addRedTip(text);
  tips->addName("");
  frames(13);
  // Seven lines were added, the empty texts don't count, and "a" has gone. The rest stand 22
  // apart, from 100 down to 100 - 5 * 22 = -10.
  EXPECT_THAT(shown(), ElementsAre("b@100", "c@78", "d@56", "e@34", "f@12", "g@-10"));
  frames(23);
  tips->addDefaultTip("h");
  frames(1);
  EXPECT_THAT(shown(), ElementsAre("c@100", "d@78", "e@56", "f@34", "g@12", "h@-10"));
  frames(6 * 36);
  EXPECT_THAT(shown(), ElementsAre());
}

TEST_F(PassingLines, LieOverTheWindowsWhereTheyWere) {
  const auto hud = engine::Node::create();
  hud->setPosition(30, 600);
  hud->setScale(1.5f);
  tips->setAnchorPoint({1, 1});
  hud->addChild(tips);
  // Two points are compared because one alone would show a wrong place but not a lost scale of
  // 1.5.
  const engine::Vec2 foot = tips->toWorld({0, 0}), top = tips->toWorld({200, 120});
  tips->liftTo(scene());
  EXPECT_EQ(tips->parent(), scene());
  EXPECT_EQ(tips->toWorld({0, 0}), foot);
  EXPECT_EQ(tips->toWorld({200, 120}), top);
}

TEST_F(PassingLines, WaitForRoomAndStayAsLongAsTheOwnerSays) {
  tips->maxLines = 2;
  tips->holdTime = 2;
  for (auto* text : {"a", "b", "c"}) tips->addRedTip(text);
  frames(17);
  // There is room for two, so "c" isn't shown until "a" has left and "b" has moved up.
  EXPECT_THAT(shown(), ElementsAre("a@100", "b@78"));
  frames(24);
  EXPECT_THAT(shown(), ElementsAre("b@100", "c@78"));
}
