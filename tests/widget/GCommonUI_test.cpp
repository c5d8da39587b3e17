/*
 * Makes buttons, texts and input boxes through GCommonUI's factories, feeds them touches and
 * checks what they show and report. The click callback appends to notes, and heard() hands back
 * what was noted. The scales on Screen are shared by the whole program, so the test that changes
 * them sets them back to 1.
 */
#include "widget/GCommonUI.h"

#include "support/Stage.h"
#include "widget/Screen.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;
using GGAME::GCommonUI;

using ReadyMade = Stage;

TEST_F(ReadyMade, ButtonsShowAPictureWhileTheyAreTouched) {
  const auto clicked = [this](Widget*) { notes += "clicked "; };
  const struct {
    Widget* button;
    const char* picture;
  } cases[] = {{GCommonUI::createSingleButtonTouch(scene(), "a.png", {40, 40}, clicked), "img"},
               {GCommonUI::createSingleButton(scene(), {40, 40}, clicked, "a.png", "b.png"), "selected"}};
  for (auto& [button, name] : cases) {
    Node* picture = button->childByName(name);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->position(), (Vec2{20, 20}));
    // The touch at (90, 90) lies left of and below this position and still has to hit, because the
    // 40 x 40 button reaches 20 units to each side of it.
    button->setPosition(100, 100);
    EXPECT_FALSE(picture->isVisible());
    Input::touchBegan(0, {90, 90});
    EXPECT_EQ(heard(), "");
    EXPECT_TRUE(picture->isVisible());
    Input::touchEnded(0, {90, 90});
    EXPECT_EQ(heard(), "clicked ");
    EXPECT_FALSE(picture->isVisible());
    button->removeFromParent();
  }
  // With an empty second picture there must be one child, not a second blank one, and the button
  // must click all the same.
  auto* plain = GCommonUI::createSingleButton(scene(), {40, 40}, clicked, "a.png", "");
  EXPECT_EQ(plain->childCount(), 1);
  EXPECT_EQ(heardOfTap({5, 5}), "clicked ");
}

TEST_F(ReadyMade, TextsAreSharpAtTheScaleOfTheirWindows) {
  Screen::classicScale = 2, Screen::touchScale = 1.5f;
  EXPECT_EQ(GCommonUI::createText(true, scene(), "a")->fontSize(), 24);
  EXPECT_EQ(GCommonUI::createLabel(false, scene(), "a")->fontSize(), 30);
  auto* box = GCommonUI::createEditBox(scene(), "", 3, 100, 50, CE::GMyInputBox::ModeSingleLine, 5, {85, 22});
  // 36 is 12 x 2 x 1.5.
  EXPECT_EQ(box->fontSize(), 36) << "in the input boxes both scales count";
  EXPECT_EQ(box->boundingBox().width, 80);
  Screen::classicScale = Screen::touchScale = 1;
}

TEST_F(ReadyMade, APointIsLookedForInTheSpaceOfAnAncestor) {
  auto* panel = add("panel", {10, 10, 100, 100});
  auto* cell = add("cell", {20, 20, 30, 30}, panel);
  const auto holds = [&](Node* ancestor, float x, float y) { return GCommonUI::exmpTouch(ancestor, cell, x, y); };
  // The cell begins at 20 in the panel and at 10 + 20 = 30 in the scene, so 25 and 35 are both 5
  // units inside it.
  EXPECT_TRUE(holds(panel, 25, 25) && holds(scene(), 35, 35));
  // The cell ends at 50 in the panel, so 55 misses. A node does not count as its own ancestor.
  EXPECT_FALSE(holds(panel, 55, 25) || holds(cell, 25, 25));
  panel->setVisible(false);
  EXPECT_FALSE(holds(scene(), 35, 35));
}
