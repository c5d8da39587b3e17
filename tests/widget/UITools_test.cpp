/*
 * Wires widgets up with UITools, sends them input and compares the notes that their callbacks
 * leave, in order. Tools covers touch, keys, text and scrolling, while MouseTools switches to the
 * desktop for hovering, right clicks and tips. Widgets made by the stage's add() leave notes as
 * well: their name with 0 for a touch that begins, 2 for one that ends and "!" for a click. The
 * screen mode and the text scale are global and have to be put back.
 */
#include "widget/UITools.h"

#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/Screen.h"
#include "widget/UIRoot.h"
#include "widget/button/AlphaButton.h"
#include "widget/text/GLableOutline.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;

namespace {
struct Tools : Stage {
  UITools::Callback noting(const std::string& what) {
    return [this, what](Widget*) { notes += what + " "; };
  }
  Node* addPicture(Node* parent, const std::string& name) {
    auto picture = Node::create();
    picture->setName(name);
    parent->addChild(picture);
    return picture;
  }
  // Lists the visible children in their order, each name followed by a space, so the expected
  // strings end with one too.
  std::string shown(Widget* button) {
    std::string names;
    for (auto& child : button->children()) {
      if (child->isVisible()) names += child->name() + " ";
    }
    return names;
  }
};

// The fixture is also the UIRoot that the tools call. Registering itself as the instance turns
// their calls to close tips into notes, whose order among the hover notes can then be checked.
struct MouseTools : Tools, GGAME::UIRoot {
  MouseTools() {
    Screen::mobile = false;
    UIRoot::setInstance(this);
    Director::setMouseEvents(true);
  }
  ~MouseTools() override { Screen::mobile = true; }
  void closeTip() override { notes += "closeTip "; }
  void closeTipDialog() override { notes += "closeTipDialog "; }

  // "+" means that the pointer came and "-" that it left.
  UITools::HoverCallback hovers() {
    return [this](Widget* widget, bool over) { notes += widget->name() + (over ? "+ " : "- "); };
  }
  std::string heardOfMove(Vec2 place) {
    Input::mouseMove(place);
    return heard();
  }
};
}  // namespace

TEST_F(Tools, ButtonsShrinkWhilePressedAndReportOnlyTaps) {
  const struct {
    void (*wire)(Widget*, UITools::Callback, int);
    bool shrinksItself;
  } cases[] = {{UITools::addNodeScaleClickListener, false}, {UITools::addNodeTargetScaleClickListener, true}};
  for (auto& [wire, shrinksItself] : cases) {
    auto* button = add("button", {0, 0, 100, 100});
    // One listener shrinks the picture "img" inside the button, the other the button itself.
    Node* target = shrinksItself ? button : addPicture(button, "img");
    // Takes away the click note that add() gives a widget, so that only the callback under test is
    // heard.
    button->setClickListener(nullptr);
    wire(button, noting("clicked"), UITools::SoundBig);

    Input::touchBegan(0, {50, 50});
    // The step without time lets the press arrive, and the next 0.05 seconds carry the shrinking
    // to its end.
    heard(0), heard(0.05f);
    EXPECT_FLOAT_EQ(target->scale(), 0.92f);
    // A cancelled touch must bring the full size back without a click.
    Input::touchCancelled(0);
    EXPECT_EQ(heard(), "");
    heard(0.05f);
    EXPECT_EQ(target->scale(), 1);
    EXPECT_EQ(heardOfTap({50, 50}), "clicked ");
    button->removeFromParent();
  }
}

TEST_F(Tools, ThreePicturesShowTheButtonsState) {
  auto* panel = add("panel", {0, 0, 200, 200});
  auto* button = add("button", {0, 0, 100, 100}, panel);
  for (auto* name : {"img1", "img2", "img3", "text"}) addPicture(button, name);
  button->setClickListener(nullptr);
  UITools::addNodeThreeTouchListener(panel, "button", noting("clicked"), UITools::SoundNone);
  // img1 is the normal picture and img3 the pressed one. Children with other names, like the text,
  // are left alone.
  EXPECT_EQ(shown(button), "img1 text ");
  Input::touchBegan(0, {50, 50});
  EXPECT_EQ(heard(), "");
  EXPECT_EQ(shown(button), "img3 text ");
  Input::touchEnded(0, {50, 50});
  EXPECT_EQ(heard(), "clicked ");
  EXPECT_EQ(shown(button), "img1 text ");

  // The listener must look for the pictures in the widget it is called for. If it kept those of
  // the original, pressing the copy would change the wrong button.
  const auto row = button->clone();
  row->setPosition(100, 0);
  panel->addChild(row);
  Input::touchBegan(0, {150, 50});
  heard();
  EXPECT_EQ(shown(row), "img3 text ") << "a clone has its own pictures";
  EXPECT_EQ(shown(button), "img1 text ");
}

TEST_F(Tools, WindowsFollowTheFingerAndHearOfTouchesOnWhatTheyHold) {
  auto* window = add("window", {100, 100, 200, 200});
  window->setClickListener(nullptr);
  UITools::addTouchMoveLayout(window, noting("began"));
  add("cell", {0, 0, 50, 50}, window);
  UITools::addCreateClickLayout(window, noting("raise"), 5);
  // The cell covers 100 to 150 in the world and takes this touch, so "began" is missing. "raise"
  // comes even so, as that listener also hears of touches on the window's children.
  EXPECT_EQ(heardOfTap({110, 110}), "raise cell0 cell2 cell! ");
  Input::touchBegan(0, {250, 250});
  Input::touchMoved(0, {260, 245});
  EXPECT_EQ(heard(), "raise began ");
  // The finger went (10, -5), and the window with it from (100, 100).
  EXPECT_EQ(window->position(), (Vec2{110, 95}));

  auto frame = Node::create();
  frame->setScale(2);
  frame->addChild(window);
  scene()->addChild(frame);
  Input::touchBegan(0, {500, 500});
  Input::touchMoved(0, {520, 490});
  heard();
  // The finger moves (20, -10) in the world, which is (10, -5) in the frame, added to (110, 95).
  EXPECT_EQ(window->position(), (Vec2{120, 90})) << "half as far in a frame of twice the size";
}

TEST_F(Tools, EscapeGoesToTheFrontAndOnUnlessItIsUsed) {
  bool uses = true;
  for (auto* name : {"back", "front"}) {
    UITools::addEscKeyListener(add(name, {}), [&](Node* node) {
      notes += node->name() + " ";
      // true uses the key up, false lets it go on to the next node behind. The variable is
      // captured by reference, so changing it below changes both listeners.
      return uses;
    });
  }
  const auto escape = [this] {
    Input::keyDown(key::Escape);
    Input::keyUp(key::Escape);
    return heard();
  };
  EXPECT_EQ(escape(), "front ");
  uses = false;
  EXPECT_EQ(escape(), "front back ");
  scene()->childByName("front")->setVisible(false);
  // A hidden node is passed over.
  EXPECT_EQ(escape(), "back ");
}

TEST_F(Tools, TextFieldsFillTheirPlace) {
  auto* panel = add("panel", {0, 0, 200, 100});
  add("name", {20, 20, 120, 30}, panel);
  // 3 is the greatest length and 7 the tag under which the box is found again below.
  auto* box = UITools::createEditBox(panel, "name", CE::GMyInputBox::ModeNumeric, 3, 7, false, color::black);
  ASSERT_TRUE(box);
  std::string text;
  box->textChangeCallback = [&](auto*, Str now) { text = now; };
  box->focusCallback = [&](auto* sender, bool editing) { notes += editing ? "open " : sender->getString() + " done "; };
  EXPECT_EQ(heardOfTap({30, 30}), "open ");
  Input::text("12a34");
  heard();
  // The letter is dropped and the 4 is one digit too many. The text is reported while typing,
  // before Enter ends it.
  EXPECT_EQ(text, "123");
  Input::keyDown(key::Enter);
  EXPECT_EQ(heard(), "123 done ");
  EXPECT_EQ(panel->childByName("name")->childByTag(7), box);
  // Without a place of that name there is no box, so callers have to check for null.
  EXPECT_EQ(UITools::createEditBox(panel, "missing", 0, 3, 7, false, color::black), nullptr);
}

TEST_F(Tools, PicturesBecomeButtonsAndBoxesToCheck) {
  const TempPictures pictures;
  pictures.add("face.png", 40, 40);
  auto* panel = UITools::createLayout(scene());
  auto picture = ImageView::create("face.png");
  picture->setPosition(50, 50);
  picture->setName("face");
  panel->addChild(picture);
  auto* button = UITools::createAlphaImage(panel, "face");
  ASSERT_TRUE(button);
  button->addClickListener(noting("face"), UITools::SoundNone);
  // The picture has its middle at (50, 50) and covers 30 to 70, so (35, 35) is near its corner.
  EXPECT_EQ(heardOfTap({35, 35}), "face ");
  // The button has taken the picture's place instead of being added to it.
  EXPECT_EQ(panel->childCount(), 1);

  auto box = UITools::createImageCheckBox("face.png", "face.png", noting("box"));
  box->setPosition(100, 0);
  panel->addChild(box);
  // The box starts checked: the first tap clears it and the second checks it again.
  for (const bool checked : {false, true}) {
    EXPECT_EQ(heardOfTap({110, 10}), "box ");
    EXPECT_EQ(box->childByName("check")->isVisible(), checked);
  }
}

TEST_F(Tools, TextIsDrawnAtTheScreensSize) {
  auto text = Text::create("中文", "", 12);
  text->setArea({100, 0});
  UITools::rectifyTextFont(text);
  EXPECT_EQ(text->fontSize(), 12);
  UITools::setQuorinScale(2);
  UITools::rectifyTextFont(text);
  // Drawn at twice the size and shown at half, so the text is sharper but takes up the same room.
  EXPECT_EQ(text->fontSize(), 24);
  EXPECT_EQ(text->boundingBox().width, 100) << "the room for a text stays, too";
  EXPECT_EQ(UITools::createGLableOutline(nullptr, "中文")->getContentSize().width, 36);

  auto box = CE::GMyInputBox::create("", "", 15, 100, 20, {}, {}, {}, false, 0.6f);
  box->setPosition({100, 50});
  // 15 x 2 for the screen x 0.6, the box's own factor.
  EXPECT_EQ(box->fontSize(), 18);
  EXPECT_FLOAT_EQ(box->boundingBox().width, 100);
  box->setPositionY(60);
  // The box stands one unit left of where it was put. Changing y alone must not shift it a second
  // time.
  EXPECT_EQ(box->position(), (Vec2{99, 60}));
  UITools::setQuorinScale(1);
}

TEST_F(Tools, TheWheelScrollsToTheEndsAndNoFurther) {
  auto view = ScrollView::create();
  view->setContentSize({100, 100});
  UITools::scrollMouse(view, 20);
  // The content is no larger than the view, so there is nothing to scroll.
  EXPECT_EQ(view->innerContainerPosition().y, 0);
  view->setInnerContainerSize({100, 300});
  // With 300 units of content in a view of 100, y runs from -200 at the top to 0 at the bottom.
  // Each step starts where the last one ended: -200 + 50 = -150, then 0 as the limit, then -30,
  // then -200 as the other limit.
  for (const auto& [delta, y] : std::vector<std::pair<float, float>>{{50, -150}, {500, 0}, {-30, -30}, {-500, -200}}) {
    UITools::scrollMouse(view, delta);
    EXPECT_FLOAT_EQ(view->innerContainerPosition().y, y);
  }
}

TEST(Triangle, HoldsItsEdges) {
  const auto holds = [](float x, float y) { return UITools::isPointInTriangle(x, y, 0, 0, 10, 0, 0, 10); };
  // The points (0, 0), (5, 5) and (0, 5) lie on a corner or an edge.
  EXPECT_TRUE(holds(2, 2) && holds(0, 0) && holds(5, 5) && holds(0, 5));
  EXPECT_FALSE(holds(6, 6) || holds(-1, 2) || holds(2, -1));
}

TEST_F(MouseTools, OnlyTheFrontWidgetIsHovered) {
  UITools::addMouseMoveStopPropagation(add("back", {0, 0, 100, 100}), hovers());
  auto* front = add("front", {50, 0, 100, 100});
  for (auto* name : {"img1", "img2"}) addPicture(front, name);
  UITools::addNodeThreeTouchListener(front, nullptr, UITools::SoundNone, hovers());
  EXPECT_EQ(heardOfMove({10, 10}), "closeTip back+ ");
  // The front widget is asked first, so its arrival is noted before the other's leaving. On the
  // way back its leaving comes first for the same reason.
  EXPECT_EQ(heardOfMove({60, 10}), "closeTip front+ back- ");
  EXPECT_EQ(shown(front), "img1 img2 ");
  // Moving within the same widget must not report it again.
  EXPECT_EQ(heardOfMove({61, 10}), "");
  EXPECT_EQ(heardOfMove({10, 10}), "closeTip front- closeTip back+ ");
  EXPECT_EQ(shown(front), "img1 ");
}

TEST_F(MouseTools, ATipGoesWithThePointerAndNotTheNextOneWithIt) {
  UITools::addMouseMoveStopPropagation(add("behind", {0, 0, 100, 100}), hovers());
  UITools::addMouseStopPropagation(add("window", {50, 0, 200, 100}));
  UITools::addMouseMoveStopPropagation(add("link", {80, 0, 50, 100}), hovers());
  EXPECT_EQ(heardOfMove({10, 10}), "closeTip behind+ ");
  EXPECT_EQ(heardOfMove({60, 10}), "closeTip behind- ");
  // Back to the first widget, so that the next move goes straight from it to the link.
  EXPECT_EQ(heardOfMove({10, 10}), "closeTip behind+ ");
  // closeTip comes before "link+" and is not repeated for "behind-". A second one would close the
  // tip that the link has just opened.
  EXPECT_EQ(heardOfMove({90, 10}), "closeTip link+ behind- ") << "the link's own tip stays";
  EXPECT_EQ(heardOfMove({200, 10}), "closeTip link- ");
}

TEST_F(MouseTools, WhatLiesBelowAWindowHearsNothing) {
  auto* below = add("below", {0, 0, 100, 100});
  UITools::addMouseRightListener(
      below, [this](Widget*, int x, int y) { notes += std::to_string(x) + "," + std::to_string(y) + " "; });
  const auto rightClick = [this] {
    Input::mouseDown(1, {20, 30});
    Input::mouseUp(1, {20, 30});
    return heard();
  };
  EXPECT_EQ(rightClick(), "20,30 ");
  auto* window = add("window", {0, 0, 100, 100});
  UITools::addMouseStopPropagation(window);
  EXPECT_EQ(rightClick(), "");
  window->setVisible(false);
  EXPECT_EQ(rightClick(), "20,30 ");
  // Both the press and the release have to be on the widget.
  Input::mouseDown(1, {500, 300}), Input::mouseUp(1, {20, 30});
  EXPECT_EQ(heard(), "") << "the press was elsewhere";
}

TEST_F(MouseTools, ATipFollowsThePointer) {
  UITools::addMouseMoveTipDialogLayout(add("goods", {10, 10, 50, 50}), [this](int x, int y) {
    notes += std::to_string(x) + "," + std::to_string(y) + " ";
  });
  // The callback gets the place within the widget: (20, 30) less its corner (10, 10).
  EXPECT_EQ(heardOfMove({20, 30}), "10,20 ");
  EXPECT_EQ(heardOfMove({5, 30}), "closeTipDialog ");
}
