/*
 * Checks widgets made of pictures: where they can be hit, how windows are raised, dragged and
 * closed, and how buttons and links show a press. Most stand at (100, 100) with their lower left
 * corner there, so a place on the 40 x 40 picture is the touch less 100. A large widget lies below
 * them and notes each touch that gets through. The order of the windows comes from the global
 * GGAME::uiLayerZOrder, which is set anew for each test.
 */
#include "widget/button/UISprite.h"

#include "engine/ui/text.h"
#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/Screen.h"
#include "widget/UITools.h"
#include "widget/button/AlphaButton.h"
#include "widget/button/SensitiveSprite.h"
#include "widget/button/TouchableLabel.h"

using namespace engine;

namespace {
/// A picture of 40 x 40 whose lower left quarter is empty.
struct Pictures : Stage {
  Pictures() {
    std::vector<uint8_t> pixels(40 * 40 * 4, 255);
    for (int i = 0; i < 40 * 40; ++i) {
      // Rows are stored from the top, so the lower half begins at row 20. Four zero bytes make a
      // pixel fully transparent.
      if (i % 40 < 20 && i / 40 >= 20) std::fill_n(&pixels[size_t(i * 4)], 4, 0);
    }
    pictures.add("corner.png", 40, 40, pixels);
    add("below", {0, 0, 1000, 700});
  }
  template <class T>
  T* place(RefPtr<T> node, Vec2 position) {
    node->setAnchorPoint({0, 0});
    node->setPosition(position);
    scene()->addChild(node);
    return node;
  }
  TempPictures pictures;
};

/// What a classic panel does with its touches.
struct Window : GCORE::UISprite {
  Window() {
    dragEnabled_ = true;
    closeArea_.setEnabled(true);
    closeArea_.setPosition(27, 20);
  }
  bool onTouchBegan(Touch* touch, Event* event) override {
    // The close button is asked first, as it can lie where the picture is empty and a press there
    // would otherwise be lost. Only a touch on the picture itself goes on to raising and dragging.
    return isCloseTouched(touch, event) || (UISprite::onTouchBegan(touch, event) && superTouchBegan(touch, event));
  }
  void onTouchMoved(Touch* touch, Event* event) override { superTouchMoved(touch, event); }
  void onTouchEnded(Touch* touch, Event* event) override { superTouchEnded(touch, event); }
  void mouseDown(MouseEvent* event) override { superMouseDown(event); }
  void mouseMove(MouseEvent* event) override { superMouseMove(event); }
  void mouseUp(MouseEvent* event) override { superMouseUp(event); }
};

struct Windows : Pictures {
  // A known start, since each raise takes the next number from this counter.
  Windows() { GGAME::uiLayerZOrder = 99; }
  Window* window() {
    auto made = engine::make<Window>();
    EXPECT_TRUE(made->init("corner.png"));
    return place(made, {100, 100});
  }
};
}  // namespace

TEST_F(Pictures, LetTouchesThroughWhereTheyAreEmpty) {
  // Silence means a hit: had the touch gone through, the widget below would have noted it.
  const auto hit = [this](Vec2 place) { return heardOfTap(place).empty(); };
  const auto button = AlphaButton::create("corner.png", "", "", true);
  auto sensitive = engine::make<SensitiveSprite>("corner.png");
  ASSERT_TRUE(sensitive->init());
  for (RefPtr<Node> node :
       {RefPtr<Node>(GCORE::UISprite::create("corner.png")), RefPtr<Node>(button), RefPtr<Node>(sensitive)}) {
    place(node, {100, 100});
    EXPECT_FALSE(hit({105, 105}));
    EXPECT_TRUE(hit({105, 135}));
    EXPECT_TRUE(hit({135, 105}));
    // A hidden node must let touches through, and hiding it also clears the place for the next
    // one.
    node->setVisible(false);
    EXPECT_FALSE(hit({135, 105}));
  }
  EXPECT_EQ(GCORE::UISprite::create("missing.png"), nullptr);
  place(AlphaButton::create("", "corner.png", "", false), {100, 100});
  EXPECT_TRUE(hit({105, 105})) << "without the test of pixels its whole box counts";
}

TEST_F(Windows, AreRaisedWhenShownOrTouched) {
  auto *first = window(), *second = window();
  first->show();
  EXPECT_EQ(first->localZOrder(), 0) << "it was visible";
  // The first window closes and shows again and takes 99. The second is visible, so its first
  // toggle hides it and only the other one shows and raises it, with 100.
  first->close(), first->show(), second->toggle(), second->toggle();
  EXPECT_EQ(first->localZOrder(), 99);
  EXPECT_EQ(second->localZOrder(), 100);
  // Moves the second window aside, so that the tap reaches the first.
  second->setPosition(200, 100);
  heardOfTap({105, 135});
  EXPECT_EQ(first->localZOrder(), 101);
}

TEST_F(Windows, AreDraggedButNotByTheirButtons) {
  auto* shown = window();
  auto button = Node::create();
  button->setContentSize({10, 10});
  shown->addChild(button);
  // The button covers 100 to 110 across and 130 to 140 up in the world, which includes the place
  // where the drags begin.
  button->setPosition(0, 30);
  const auto drag = [&](Vec2 from) {
    shown->setPosition(100, 100);
    Input::touchBegan(0, from);
    Input::touchMoved(0, from + Vec2{30, 5});
    Input::touchEnded(0, from + Vec2{30, 5});
    heard();
    return shown->position() == Vec2{130, 105};
  };
  EXPECT_TRUE(drag({105, 135}));
  // The last drag left the window at (130, 105), so this is (5, 30) on the picture, in its filled
  // upper half.
  Input::touchBegan(0, {135, 135});
  Input::touchMoved(0, {-500, 135});
  Input::touchEnded(0, {-500, 135});
  heard();
  EXPECT_EQ(shown->boundingBox().x, -shown->getContentSize().width / 2) << "half of it stays on the screen";
  shown->addDragExclude(button);
  EXPECT_FALSE(drag({105, 135}));
  shown->removeAllChildren();
  // Lets go of the last reference. The window must not go on using an excluded node that no longer
  // exists.
  button = nullptr;
  EXPECT_TRUE(drag({105, 135})) << "the button is gone";

  auto frame = Node::create();
  frame->setScale(2);
  frame->addChild(shown);
  scene()->addChild(frame);
  // The result is of no use here, as it compares with an unscaled move. The finger goes (30, 5),
  // which is (15, 2.5) in the frame.
  drag({210, 270});
  EXPECT_EQ(shown->position(), (Vec2{115, 102.5f})) << "half as far in a frame of twice the size";
}

TEST_F(Windows, CloseWhenTheirButtonIsPressedAndReleased) {
  auto* shown = window();
  // (30, 25) on the window, where the close button begins at (27, 20).
  Input::touchBegan(0, {130, 125});
  heard();
  ASSERT_EQ(shown->childCount(), 1);
  EXPECT_TRUE(shown->childAt(0)->isVisible());
  // Sliding off the button before letting go takes the press back, and its picture disappears.
  Input::touchEnded(0, {300, 300});
  heard();
  EXPECT_TRUE(shown->isVisible());
  EXPECT_FALSE(shown->childAt(0)->isVisible());
  Input::touchBegan(0, {105, 135}), Input::touchEnded(0, {130, 125});
  heard();
  EXPECT_TRUE(shown->isVisible()) << "the press was elsewhere";
  shown->removeAllChildren();  // also the picture of the pressed button
  // This is (8, 1) on the window. The button's area then begins at (7, 0), so the touch just
  // counts, although the picture is empty there.
  heardOfTap({108, 101});      // fingers reach 20 units further
  EXPECT_FALSE(shown->isVisible());
}

TEST_F(Windows, OfScriptsCloseOnlyWhereTheyWereToldTo) {
  auto panel = engine::make<SensitiveSprite>("corner.png");
  ASSERT_TRUE(panel->init());
  panel->setCloseOffset(27, 20);
  place(panel, {100, 100});
  const auto closes = [&](Vec2 at) {
    heardOfTap(at);
    return !panel->isVisible();
  };
  // The offset alone makes no close button. It has to be enabled as well.
  EXPECT_FALSE(closes({130, 125}));
  EXPECT_EQ(panel->childCount(), 0);
  panel->setCloseEnabled(true);
  // 25 is left of the offset 27, so this tap misses, while (30, 25) hits.
  EXPECT_FALSE(closes({125, 125}));
  EXPECT_TRUE(closes({130, 125}));
}

TEST_F(Windows, ObeyTheMouseOnTheDesktop) {
  Screen::mobile = false;
  Director::setMouseEvents(true);
  auto* shown = window();
  const auto drag = [&](int button, Vec2 from) {
    Input::mouseDown(button, from);
    Input::mouseMove(from + Vec2{10, 0});
    Input::mouseUp(button, from + Vec2{10, 0});
    heard();
    return shown->position().x - 100;
  };
  // The right button raises the window but does not drag it.
  EXPECT_EQ(drag(1, {105, 135}), 0);
  EXPECT_EQ(shown->localZOrder(), 99);
  EXPECT_EQ(drag(0, {105, 135}), 10);
  Screen::mouseCaptured = this;  // the press began on the map
  // The window now stands at (110, 100), so this is (28, 22), on the close button. It must not
  // close while the mouse is captured by something else.
  drag(0, {138, 122});
  EXPECT_TRUE(shown->isVisible());
  Screen::mouseCaptured = nullptr;
  shown->setPosition(100, 100);
  Input::mouseDown(0, {128, 122}), Input::mouseUp(0, {128, 122});
  heard();
  EXPECT_FALSE(shown->isVisible());
  Screen::mobile = true;
}

TEST_F(Pictures, OfAnAlphaButtonShowItsState) {
  auto* button = place(AlphaButton::create("corner.png", "", "corner.png", true), {100, 100});
  button->addClickListener([this](Widget*) { notes += "clicked "; }, UITools::SoundSmall);
  // The first child is the picture for the pressed state, the second the one for the normal state.
  const auto looksPressed = [&] { return button->childAt(0)->isVisible() && !button->childAt(1)->isVisible(); };
  EXPECT_FALSE(looksPressed());
  Input::touchBegan(0, {130, 130});
  heard();
  EXPECT_TRUE(looksPressed());
  Input::touchEnded(0, {130, 130});
  EXPECT_EQ(heard(), "clicked ");
  EXPECT_FALSE(looksPressed());
  button->setTouchHighlight();
  // The highlighted button stays pressed and reports no click, yet it still keeps the tap from the
  // widget below.
  EXPECT_EQ(heardOfTap({130, 130}), "");
  EXPECT_TRUE(looksPressed());
}

TEST_F(Pictures, OfAnAlphaButtonLieBelowItsCaption) {
  auto* button = place(AlphaButton::create("corner.png", "corner.png", "corner.png", false), {100, 100});
  button->addButtonText("Buy", 18, 20, 20);
  EXPECT_TRUE(dynamic_cast<Text*>(button->children().back().get())) << "it is drawn last";
}

TEST_F(Pictures, AreNotNeededForATextToClickOn) {
  struct Owner : GGAME::TouchLabelDelegate {
    void onTouched(GGAME::TouchableLabel*) override { ++clicks; }
    int clicks = 0;
  } owner;
  auto* text = place(GGAME::TouchableLabel::create(), {100, 100});
  text->delegate = &owner;
  text->setTextColor(color::white, color::red);
  text->setString("中文");
  EXPECT_EQ(text->getContentSize(), (Size{24, 12}));
  // The text covers 100 to 124 across, so this is 8 units left of it and still counts.
  Input::touchBegan(0, {92, 105});
  heard();
  EXPECT_EQ(text->label()->textColor(), Color4B(color::red));
  Input::touchEnded(0, {92, 105});
  heard();
  EXPECT_EQ(text->label()->textColor(), Color4B(color::white));
  EXPECT_EQ(owner.clicks, 1);
  // Only 6 units to the right, but without touchMargin that side has no extra room.
  heardOfTap({130, 105});
  EXPECT_EQ(owner.clicks, 1);
  text->touchMargin = true;
  heardOfTap({130, 105});
  EXPECT_EQ(owner.clicks, 2);
  text->setCustomContentSizeWidth(50);
  text->setString("中");
  // One character would be 12 wide. The width set by hand wins, even over a text set later.
  EXPECT_EQ(text->getContentSize().width, 50);
}
