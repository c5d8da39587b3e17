/*
 * Sends simulated touches through widgets on a stage and compares what their listeners wrote down,
 * in order. A note gives the widget's name, then 0 for began, 1 for moved, 2 for ended and 3 for
 * cancelled, or an exclamation mark for a click; reading the notes with heard() also empties them.
 * Further tests cover cloning, sizes and the behaviour of check boxes, radio buttons and sliders.
 * The picture tests build widgets on a panel, draw it and look at pixels.
 */
#include "engine/ui/widget.h"

#include "engine/scene/clippingnode.h"
#include "engine/ui/button.h"
#include "engine/ui/checkbox.h"
#include "engine/ui/imageview.h"
#include "engine/ui/layout.h"
#include "engine/ui/loadingbar.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "engine/ui/textfield.h"
#include "support/LogLines.h"
#include "support/Stage.h"
#include "support/TempPictures.h"

using namespace engine;

using Widgets = Stage;

namespace {
RefPtr<SpriteFrame> picture(float width, float height) {
  return SpriteFrame::create(Texture::solid(int(width), int(height), color::white), {0, 0, width, height});
}

// Claims a touch wherever it begins, without asking whether the finger is on the widget, so such a
// touch is followed but presses nothing.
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
    // Runs during the press itself, so the swallow flag has to be read after this handler returns;
    // read before, cell would hear the tap too. The new listener also replaces the one that noted
    // front0 and front2, which leaves just the click.
    if (kind == TouchBegan) sender->setSwallowTouches(true);
  });
  EXPECT_EQ(heardOfTap({50, 50}), "front! ") << "what the handler decides counts for this touch";
}

TEST_F(Widgets, AreClickedWhereTheFingerLifts) {
  add("w", {0, 0, 100, 100});
  const struct {
    // Moves are reported even off the widget, and the last place decides: lifted at 200 gives w3
    // and no click, while a return to {100, 100} gives w2 and a click, since the far corner still
    // counts as inside.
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

  // Listeners on the node hear a touch before the widget does; stop() ends the event there, so
  // even a widget that claims every touch notes nothing.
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

  // The widget spans 90 to 190 and sticks out of its parent, which ends at 100. Once the parent
  // clips, 150 misses and 99 still hits; under the stencil, 95 wide, 99 misses and 94 hits.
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
  // The listener marks the event and returns false, so it does not claim the touch; the intercept
  // listener then sees mark 1, answers false, and the touch falls through to the widget below. On
  // the first tap the mark was still 0.
  front->listen(TouchHandlers{.began = [](Touch*, Event* event) { return event->mark = 1, false; }});
  EXPECT_EQ(heardOfTap({5, 5}), "below0 below2 below! ");
}

TEST_F(Widgets, MayVanishWheneverTheyAreCalled) {
  // Each round aims at another call: -1 at the intercept listener, 0 to 3 at the touch listener by
  // kind, 4 at the click. Kind 3 does not occur in a tap, so round 3 removes nothing and its
  // window stays under that of round 4.
  for (int step = -1; step <= 4; ++step) {
    RefPtr<Node> window = Node::create();
    scene()->addChild(window);
    Widget* const widget = add("w", {0, 0, 100, 100}, window);
    // A raw pointer, since a counted one copied into the listeners would let the window be kept
    // alive by its own child. It is still read after removeAllChildren(), so the widget must keep
    // its listeners until the running call returns.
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
    // Round 1 expects two notes, 01, because the call that removes the widget has already noted
    // itself; round 4 would ask for five and is cut to the four there are.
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
    // A touch at 0 matches the slider's starting percent, so the press reports down, kind 1,
    // without a moved. The end of the touch then removes the slider before it can report up.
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
  // The listeners were copied too and note the name of whoever sends, hence clone and not row. The
  // copy had to be made visible first, as it took over the hidden state.
  EXPECT_EQ(heardOfTap({15, 25}), "clone0 clone2 clone! ");
}

TEST_F(Widgets, TakeTheSizeOfTheirPicturesUntilOneIsSet) {
  auto button = Button::create();
  button->setFrames(picture(30, 20), picture(60, 60), nullptr);
  // The first picture gives the size, not the larger second one.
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
  // The anchor is at the top, so this edge stays put only if the height read here and the height
  // behind the anchor's offset change together when the label is altered directly.
  const float top = text->toWorld({0, text->getContentSize().height}).y;
  text->label()->setString("short");
  EXPECT_EQ(text->toWorld({0, text->getContentSize().height}).y, top);
}

TEST_F(Widgets, CheckBoxesReportTaps) {
  auto* const box = add(CheckBox::create(), "c", {0, 0, 10, 10});
  box->setCheckListener([&](CheckBox*, bool selected) { notes += selected ? "on " : "off "; });
  box->setSelected(true);
  // The state changes after the touch ends and before the click, so a click listener finds the new
  // state.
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
  // Watches without owning: once the local reference goes, the buttons keep the group alive, and
  // it dies when the scene lets go of them.
  const WeakPtr<RadioGroup> watched(group.get());
  group = nullptr;
  ASSERT_TRUE(watched.get()) << "it lives with its buttons";
  EXPECT_EQ(watched.get()->selectedIndex(), -1);
  EXPECT_EQ(heardOfTap({15, 5}), "b1");
  EXPECT_EQ(heardOfTap({15, 5}), "") << "already chosen";
  // A tap on the chosen button is silent, but select() reports even a repeated choice, hence b1
  // again before a0.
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
  // Down is reported before the percent follows, so it still says 0. On a width of 200, 20 gives
  // 10 and 100 gives 50, while 900 is held at 100. Height does not matter once the slider is
  // pressed, and lifting far outside is still up, not cancelled.
  Input::touchBegan(0, {20, 5});
  Input::touchMoved(0, {100, 300});
  Input::touchMoved(0, {900, 300});
  Input::touchEnded(0, {900, 300});
  EXPECT_EQ(heard(), "down0 moved10 moved50 moved100 up100 ");
  slider->setPercent(-5);
  EXPECT_EQ(slider->percent(), 0);
  EXPECT_EQ(heard(), "");
}

namespace {
struct WidgetPictures : PictureTest {
  /// A picture file: a box with round corners, brighter at its edge.
  std::string box(const std::string& name, int width, int height, float radius, Color4B inside) {
    std::vector<uint8_t> pixels;
    for (int i = 0; i < width * height; ++i) {
      // Measures from the pixel's centre how far it lies past the straight part of the side. At
      // the left edge of a box 48 wide with radius 14 that is 23.5 - 24 + 14 = 13.5; halfway up, y
      // is negative and dropped, so out is 14 - 13.5 = 0.5 and the pixel is half transparent. In
      // the outermost corner out is below 0 and alpha becomes 0.
      const float x = std::abs(float(i % width) + 0.5f - float(width) / 2) - float(width) / 2 + radius;
      const float y = std::abs(float(i / width) + 0.5f - float(height) / 2) - float(height) / 2 + radius;
      const float out = radius - std::hypot(std::max(x, 0.f), std::max(y, 0.f));
      const int light = out < 2 ? 70 : 0;
      // Summed as int and then capped, because 190 + 70 would wrap round in a byte.
      for (const int part : {inside.r + light, inside.g + light, inside.b + light}) {
        pixels.push_back(uint8_t(std::min(part, 255)));
      }
      pixels.push_back(uint8_t(std::clamp(out, 0.f, 1.f) * 255));
    }
    files.add(name, width, height, pixels);
    return name;
  }
  template <class T>
  T* put(RefPtr<T> widget, float x, float y) {
    widget->setAnchorPoint({0, 0});
    widget->setPosition(x, y);
    panel->addChild(widget);
    return widget.get();
  }
  void drawAgain() {
    Director::step(0);
    picture_ = Director::capture();
  }

  const TempPictures files;
  const RefPtr<Layout> panel = Layout::create();
};
}  // namespace

TEST_F(WidgetPictures, ShowEachKindInItsStatesAndTheirClones) {
  const Color4B blue{40, 70, 110}, green{40, 110, 60}, grey{60, 60, 70}, gold{190, 140, 40};
  panel->setContentSize({420, 330});
  panel->setBackgroundPicture(box("panel.png", 48, 48, 14, {28, 28, 38}));
  panel->setBackgroundCapInsets({16, 16, 16, 16});

  const std::string face = box("face.png", 80, 30, 8, blue), down = box("down.png", 80, 30, 8, green),
                    off = box("off.png", 80, 30, 8, grey);
  Button* const pressed = put(Button::create(face, down, off), 20, 280);
  put(Button::create(face, down, off), 115, 280)->setEnabled(false);
  put(Button::create(face, down), 210, 280)->setBright(false);
  put(Button::create(face), 305, 275)->setContentSize({90, 40});

  const std::string field = box("field.png", 26, 26, 4, grey), mark = box("mark.png", 14, 14, 7, gold);
  for (const bool selected : {false, true}) {
    put(CheckBox::create(field, "", mark), selected ? 55 : 20, 235)->setSelected(selected);
    put(RadioButton::create(field, "", mark), selected ? 150 : 115, 235)->setSelected(selected);
  }
  const std::string track = box("track.png", 160, 12, 6, grey), full = box("full.png", 160, 12, 6, gold),
                    ball = box("ball.png", 24, 24, 12, blue);
  put(Slider::create(track, ball, "", full), 220, 242)->setPercent(60);
  for (const int percent : {0, 35, 100}) {
    auto* const bar = put(LoadingBar::create(full), percent == 100 ? 220 : 20, percent == 35 ? 205 : 185);
    bar->setPercent(float(percent));
  }

  for (const char* typed : {"", "云关"}) {
    auto* const field = put(TextField::create(), *typed ? 320 : 220, 203);
    field->initWithPlaceHolder("a name", "", 16);
    field->setString(typed);
  }

  put(ImageView::create(face), 20, 130);
  put(ImageView::create(face), 115, 130)->setContentSize({120, 45});
  auto* const nine = put(ImageView::create(face), 250, 130);
  nine->setContentSize({140, 45});
  nine->setNinePatch(true);
  // As x, y, width and height this splits the 80 by 30 picture into 10, 60, 10 across and 10, 10,
  // 10 upwards. The corners have radius 8 and so lie in the parts that are not stretched.
  nine->setCapInsets({10, 10, 60, 10});

  for (const int align : {AlignLeft, AlignCenter, AlignRight}) {
    auto* const text = put(Text::create("两行字\ntwo lines", "", 16), 20 + 130 * float(align), 75);
    text->setArea({120, 45});
    text->setAlign(align, AlignMiddle);
  }
  auto* const row = put(Layout::create(), 20, 15);
  row->setContentSize({380, 50});
  row->setArrangement(Layout::Horizontal);
  row->setBackgroundSolid(true);
  row->setBackgroundColor(color::black);
  row->setBackgroundOpacity(90);
  for (const int gravity : {GravityTop, GravityCenterVertical, GravityBottom}) {
    auto item = ImageView::create(mark);
    item->setGravity(gravity);
    item->setMargin(10, 4, 10, 4);
    row->addChild(item);
  }

  auto both = Node::create();
  panel->setPosition(20, 20);
  both->addChild(panel);
  auto copy = panel->clone();
  copy->setPosition(20 + 500, 20);
  both->addChild(copy);
  show(both);
  int different = 0;
  // Covers the panel, 420 by 330 from {20, 20}; the copy stands 500 further right, clear of it.
  // The press comes after this, since it changes the original alone.
  for (int y = 20; y < 350; ++y) {
    for (int x = 20; x < 440; ++x) different += !(at(x, y) == at(x + 500, y));
  }
  EXPECT_EQ(different, 0) << "a clone looks the same";

  Input::touchBegan(0, pressed->toWorld({5, 5}));
  drawAgain();
  save("widgets");
}

TEST_F(WidgetPictures, ShowWhetherAButtonIsPressedOrOff) {
  const auto frame = [](Color4B color) { return SpriteFrame::create(Texture::solid(10, 10, color), {0, 0, 10, 10}); };
  const auto anchored = frame(color::red);
  anchored->setAnchor({1, 1});
  auto* const button = put(Button::create(), 40, 40);
  button->setFrames(anchored, frame(color::green), frame(color::blue));
  button->setContentSize({20, 20});
  show(panel);
  const auto shows = [&](Color4B color) {
    drawAgain();
    return looks(41, 41, color);
  };
  EXPECT_TRUE(shows(color::red)) << "frames fill the box, whatever anchor they carry";
  Input::touchBegan(0, {50, 50});
  EXPECT_TRUE(shows(color::green));
  Input::touchEnded(0, {50, 50});
  EXPECT_TRUE(shows(color::red));
  button->setBright(false);
  // Not bright drains the colour from the normal frame but does not choose the third one; that
  // takes setEnabled(false).
  EXPECT_TRUE(shows({76, 76, 76}));
  button->setEnabled(false);
  button->setBright(true);
  EXPECT_TRUE(shows(color::blue));
}
