#include "engine/ui/widget.h"

#include "engine/scene/clippingnode.h"
#include "engine/ui/button.h"
#include "engine/ui/checkbox.h"
#include "engine/ui/imageview.h"
#include "engine/ui/layout.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "support/LogLines.h"
#include "support/Stage.h"

using namespace engine;

using Widgets = Stage;

namespace {
RefPtr<SpriteFrame> picture(float width, float height) {
  return SpriteFrame::create(Texture::solid(int(width), int(height), color::white), {0, 0, width, height});
}

struct Everywhere : Widget {
  bool onTouchBegan(Touch*, Event*) override { return true; }
};
}  // namespace

TEST_F(Widgets, HearATouchFrontToBackUnlessItIsSwallowed) {
  add("cell", {0, 0, 100, 100});
  Widget* const front = add("front", {0, 0, 100, 100});
  front->setSwallowTouches(false);
  Input::touchBegan(0, {50, 50});
  Input::touchMoved(0, {51, 50});
  Input::touchEnded(0, {51, 50});
  EXPECT_EQ(heard(), "front0 cell0 front1 cell1 front2 front! cell2 cell! ");

  front->setTouchListener([&](Widget* sender, int kind) {
    if (kind == TouchBegan) sender->setSwallowTouches(true);
  });
  EXPECT_EQ(heardOfTap({50, 50}), "front! ") << "what the handler decides counts for this touch";
}

TEST_F(Widgets, AreClickedWhereTheFingerLifts) {
  add("w", {0, 0, 100, 100});
  const struct {
    std::vector<Vec2> moves;
    std::string heard;
  } cases[] = {{{}, "w0 w2 w! "}, {{{200, 50}}, "w0 w1 w3 "}, {{{200, 50}, {100, 100}}, "w0 w1 w1 w2 w! "}};
  for (auto& [moves, expected] : cases) {
    Input::touchBegan(0, {50, 50});
    for (const Vec2 place : moves) Input::touchMoved(0, place);
    Input::touchEnded(0, moves.empty() ? Vec2{50, 50} : moves.back());
    EXPECT_EQ(heard(), expected);
  }
  Input::touchBegan(0, {50, 50});
  Input::touchCancelled(0);
  EXPECT_EQ(heard(), "w0 w3 ");
}

TEST_F(Widgets, ThatTakeTouchesThemselvesHearOfAll) {
  auto* const widget = add(make<Everywhere>(), "e", {0, 0, 10, 10});
  Input::touchBegan(0, {500, 500});
  Input::touchMoved(0, {5, 5});
  Input::touchEnded(0, {5, 5});
  EXPECT_EQ(heard(), "e1 e3 ") << "without a press there is no tap";

  widget->listen(
      TouchHandlers{.began = [&](Touch*, Event* event) { return event->stop(), notes += "listener ", false; }});
  EXPECT_EQ(heardOfTap({5, 5}), "listener ");
}

TEST_F(Widgets, AreHitWhereTheyAreAndShow) {
  auto grandparent = Node::create();
  auto* const parent = add(Layout::create(), "p", {0, 0, 100, 100}, grandparent);
  Widget* const widget = add("w", {90, 0, 100, 100}, parent);
  auto stencil = Node::create();
  stencil->setContentSize({95, 95});
  auto clipping = ClippingNode::create();
  clipping->setStencil(stencil);
  scene()->addChild(grandparent);
  const auto isHit = [&](Vec2 place) { return heardOfTap(place).starts_with("w0"); };

  EXPECT_TRUE(isHit({150, 50}));
  widget->setOpacity(0);
  EXPECT_TRUE(isHit({150, 50}));
  grandparent->setVisible(false);
  EXPECT_FALSE(isHit({150, 50}));
  grandparent->setVisible(true);
  parent->setClipping(true);
  EXPECT_FALSE(isHit({150, 50}));
  EXPECT_TRUE(isHit({99, 50}));
  parent->setEnabled(false);
  EXPECT_FALSE(isHit({99, 50}));
  parent->setEnabled(true);
  scene()->addChild(clipping);
  clipping->addChild(grandparent);
  EXPECT_FALSE(isHit({99, 50}));
  EXPECT_TRUE(isHit({94, 50}));
  widget->setScale(0);
  EXPECT_FALSE(isHit({90, 0}));
}

TEST_F(Widgets, MayLeaveATouchToThoseBelow) {
  add("below", {0, 0, 100, 100});
  Widget* const front = add("front", {0, 0, 100, 100});
  front->addTouchBeginInterceptListener([](Widget*, Event* event) { return event->mark == 0; });
  EXPECT_EQ(heardOfTap({5, 5}), "front0 front2 front! ");
  front->listen(TouchHandlers{.began = [](Touch*, Event* event) { return event->mark = 1, false; }});
  EXPECT_EQ(heardOfTap({5, 5}), "below0 below2 below! ");
}

TEST_F(Widgets, MayVanishWheneverTheyAreCalled) {
  for (int step = -1; step <= 4; ++step) {
    RefPtr<Node> window = Node::create();
    scene()->addChild(window);
    Widget* const widget = add("w", {0, 0, 100, 100}, window);
    const auto vanishAt = [&, window = window.get()](int now) {
      if (now != step) return;
      window->removeAllChildren();
      window->removeFromParent();
    };
    widget->addTouchBeginInterceptListener([=](Widget*, Event*) { return vanishAt(-1), true; });
    widget->setTouchListener([=, this](Widget*, int kind) {
      notes += std::to_string(kind);
      vanishAt(kind);
    });
    widget->setClickListener([=, this](Widget*) { notes += "!", vanishAt(4); });
    window = nullptr;
    Input::touchBegan(0, {5, 5});
    Input::touchMoved(0, {6, 5});
    Input::touchEnded(0, {6, 5});
    const std::string all = "012!";
    const size_t lastHeard = step < 0 ? 0 : std::min(size_t(step) + 1, all.size());
    EXPECT_EQ(heard(), all.substr(0, lastHeard)) << step;
  }
}

TEST_F(Widgets, ReportNothingMoreOnceTheyAreGone) {
  auto group = RadioGroup::create();
  group->setSelectListener([&](RadioButton*, int) { notes += "selected "; });
  const auto vanish = [&](const std::string& what) {
    notes += what;
    scene()->removeAllChildren();
  };
  for (const bool atOnce : {true, false}) {
    auto* const slider = add(Slider::create(), "s", {0, 0, 100, 10});
    slider->setTouchListener([&](Widget*, int kind) {
      if (atOnce || kind == TouchEnded) vanish("touched ");
    });
    slider->setSliderListener([&](Slider*, int kind) { notes += std::to_string(kind) + " "; });
    EXPECT_EQ(heardOfTap({0, 5}), atOnce ? "touched " : "1 touched ");
  }
  auto* const slider = add(Slider::create(), "s", {0, 0, 100, 10});
  slider->setSliderListener([&](Slider*, int) { vanish("down "); });
  EXPECT_EQ(heardOfTap({50, 5}), "s0 down ");
  auto* const button = add(RadioButton::create(), "r", {0, 0, 10, 10});
  group->addButton(button);
  button->setCheckListener([&](CheckBox*, bool) { vanish("checked "); });
  EXPECT_EQ(heardOfTap({5, 5}), "r0 r2 checked ");
}

TEST_F(Widgets, AreClonedWithAllTheyHold) {
  Widget* const original = add("row", {10, 20, 100, 30});
  original->setVisible(false);
  original->setMargin(1, 2, 3, 4);
  original->addChild(Text::create("name", "", 14), 3, 7);
  auto icon = Sprite::create();
  icon->setName("icon");
  original->addChild(icon);

  auto clone = original->clone();
  EXPECT_FALSE(clone->isVisible());
  EXPECT_EQ(clone->position(), (Vec2{10, 20}));
  EXPECT_EQ(clone->margin().bottom, 4);
  ASSERT_TRUE(dynamic_cast<Text*>(clone->childByTag(7)));
  EXPECT_EQ(static_cast<Text*>(clone->childByTag(7))->getString(), "name");
  EXPECT_EQ(clone->childByTag(7)->localZOrder(), 3);
  EXPECT_TRUE(clone->child<Sprite>("icon"));

  clone->setName("clone");
  clone->setVisible(true);
  scene()->addChild(clone);
  EXPECT_EQ(heardOfTap({15, 25}), "clone0 clone2 clone! ");
}

TEST_F(Widgets, TakeTheSizeOfTheirPicturesUntilOneIsSet) {
  auto button = Button::create();
  button->setFrames(picture(30, 20), picture(60, 60), nullptr);
  EXPECT_EQ(button->getContentSize(), (Size{30, 20}));
  button->setFrames(picture(50, 40), nullptr, nullptr);
  EXPECT_EQ(button->getContentSize(), (Size{50, 40}));
  button->setContentSize({10, 10});
  button->setFrames(picture(30, 20), nullptr, nullptr);
  EXPECT_EQ(button->getContentSize(), (Size{10, 10}));

  LogLines log;
  auto view = ImageView::create("no/such.png");
  view->setPicture("no/such.png");
  EXPECT_EQ(view->getContentSize(), Size{});
  EXPECT_EQ(view->pictureName(), "no/such.png");
  EXPECT_EQ(log.count("no/such.png"), 1);
}

TEST_F(Widgets, OfTextFollowTheirLabel) {
  auto text = Text::create("one endless word", "", 12);
  text->setArea({30, 0});
  text->setAnchorPoint({0, 1});
  const float top = text->toWorld({0, text->getContentSize().height}).y;
  text->label()->setString("short");
  EXPECT_EQ(text->toWorld({0, text->getContentSize().height}).y, top);
}

TEST_F(Widgets, CheckBoxesReportTaps) {
  auto* const box = add(CheckBox::create(), "c", {0, 0, 10, 10});
  box->setCheckListener([&](CheckBox*, bool selected) { notes += selected ? "on " : "off "; });
  box->setSelected(true);
  EXPECT_EQ(heardOfTap({5, 5}), "c0 c2 off c! ");
  EXPECT_EQ(heardOfTap({5, 5}), "c0 c2 on c! ");
}

TEST_F(Widgets, RadioButtonsExcludeEachOther) {
  auto group = RadioGroup::create();
  group->setSelectListener([&](RadioButton* button, int index) { notes += button->name() + std::to_string(index); });
  for (int i = 0; i < 2; ++i) {
    auto* const button = add(RadioButton::create(), i ? "b" : "a", {i * 10.f, 0, 9, 9});
    button->setTouchListener(nullptr);
    button->setClickListener(nullptr);
    group->addButton(button);
  }
  const WeakPtr<RadioGroup> watched(group.get());
  group = nullptr;
  ASSERT_TRUE(watched.get()) << "it lives with its buttons";
  EXPECT_EQ(watched.get()->selectedIndex(), -1);
  EXPECT_EQ(heardOfTap({15, 5}), "b1");
  EXPECT_EQ(heardOfTap({15, 5}), "") << "already chosen";
  watched.get()->select(1);
  watched.get()->select(0);
  EXPECT_EQ(heard(), "b1a0");
  EXPECT_EQ(watched.get()->selectedIndex(), 0);
  scene()->removeAllChildren();
  EXPECT_FALSE(watched.get());
}

TEST_F(Widgets, SlidersFollowTheFinger) {
  auto* const slider = add(Slider::create("", "", "", ""), "s", {0, 0, 200, 10});
  slider->setTouchListener(nullptr);
  slider->setClickListener(nullptr);
  slider->setSliderListener([&](Slider* sender, int kind) {
    const char* const names[] = {"moved", "down", "up", "cancelled"};
    notes += names[kind] + std::to_string(sender->percent()) + " ";
  });
  Input::touchBegan(0, {20, 5});
  Input::touchMoved(0, {100, 300});
  Input::touchMoved(0, {900, 300});
  Input::touchEnded(0, {900, 300});
  EXPECT_EQ(heard(), "down0 moved10 moved50 moved100 up100 ");
  slider->setPercent(-5);
  EXPECT_EQ(slider->percent(), 0);
  EXPECT_EQ(heard(), "");
}
