/*
 * Feeds touches, mouse events and keys into the input queue and checks which listeners hear them,
 * and in what order. Input is only collected when it is given; heard() runs a frame without time,
 * which delivers it, and hands over the notes written meanwhile. A touch is offered from front to
 * back, and those who claim its beginning get its moves and its end. The other tests bend this
 * path by swallowing, by stopping an event, or by changing nodes and scenes in the middle of a
 * delivery.
 */
#include "engine/scene/dispatcher.h"

#include <gtest/gtest.h>

#include "engine/scene/director.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct InputTest : testing::Test {
  InputTest() { Director::runScene(Scene::create()); }
  ~InputTest() override { Director::reset(); }

  // The parent keeps the node, so the pointer is good only as long as the node stays there.
  Node* add(Node* parent, int z = 0) {
    auto node = Node::create();
    parent->addChild(node, z);
    return node;
  }
  Node* scene() { return Director::runningScene(); }

  /// Hears of touches and writes down what it hears.
  Listener* listen(Node* node, const std::string& name, bool claims = true, bool swallows = false) {
    // The marks are + for began, ~ for moved, - for ended and x for cancelled. "front~" means that
    // front heard a move.
    const auto noting = [this, name](const char* what) {
      return [this, name, what](Touch*, Event*) { notes += name + what; };
    };
    return node->listen(
        TouchHandlers{.began = [this, name, claims](Touch*, Event*) { return notes += name + "+ ", claims; },
                      .moved = noting("~ "),
                      .ended = noting("- "),
                      .cancelled = noting("x "),
                      .swallow = swallows});
  }
  std::string heard() {
    Director::step(0);
    // It empties the notes as well, so the next check sees only what is new.
    return std::exchange(notes, "");
  }

  std::string notes;
};
using Touches = InputTest;
using Mouse = InputTest;
using Keys = InputTest;
}  // namespace

TEST_F(Touches, AreOfferedFrontToBack) {
  listen(scene(), "scene");
  Node* box = add(scene());
  listen(box, "box");
  listen(box, "box2");
  listen(add(box), "child");
  listen(add(box, -1), "behind");
  Node* front = add(scene());
  listen(front, "front");
  Input::touchBegan(1, {5, 5});
  // Of equals, the one added last is in front. Children come before their parent, unless their
  // order is negative, and two listeners of one node keep the order in which they were added.
  EXPECT_EQ(heard(), "front+ child+ box+ box2+ behind+ scene+ ");
  Input::touchMoved(1, {6, 5});
  Input::touchEnded(1, {6, 5});
  EXPECT_EQ(heard(), "front~ child~ box~ box2~ behind~ scene~ front- child- box- box2- behind- scene- ");

  // A negative order puts front even behind the scene itself. The box moves on to a new parent and
  // keeps its listeners.
  front->setLocalZOrder(-1);
  add(scene())->addChild(box);
  Input::touchBegan(1, {5, 5});
  EXPECT_EQ(heard(), "child+ box+ box2+ behind+ scene+ front+ ");
}

TEST_F(Touches, EndWithAClaimThatSwallowsOrAStop) {
  Node *back = add(scene()), *front = add(scene());
  listen(back, "back");
  auto* listener = listen(front, "front", true, true);
  Input::tap({});
  EXPECT_EQ(heard(), "front+ front- ");
  // Without swallowing, a claim no longer keeps the touch from those behind, and both get the end.
  listener->setSwallow(false);
  Input::tap({});
  EXPECT_EQ(heard(), "front+ back+ front- back- ");
  listener->remove();

  for (const bool claims : {true, false}) {
    auto* stopping = front->listen(TouchHandlers{.began =
                                                     [&](Touch*, Event* event) {
                                                       notes += "stop ";
                                                       // A stop keeps the touch from "back" whether or not
                                                       // it is claimed. The claim alone decides if the end
                                                       // comes, hence "stop end " for one and "stop " for
                                                       // the other.
                                                       event->stop();
                                                       return claims;
                                                     },
                                                 .ended = [&](Touch*, Event*) { notes += "end "; }});
    Input::tap({});
    EXPECT_EQ(heard(), claims ? "stop end " : "stop ");
    stopping->remove();
  }
}

TEST_F(Touches, AStopEndsOneDeliveryOnly) {
  Node *back = add(scene()), *front = add(scene());
  listen(back, "back");
  front->listen(TouchHandlers{.began = [](Touch*, Event*) { return true; },
                              .moved = [](Touch*, Event* event) { event->stop(); }});
  Input::touchBegan(1, {});
  Input::touchMoved(1, {});
  Input::touchEnded(1, {});
  EXPECT_EQ(heard(), "back+ back- ");
}

TEST_F(Touches, TellWhereTheyAreAndWhereTheyWere) {
  std::vector<Touch> seen;
  // The touch is copied, because the test reads it after the delivery is over.
  const auto see = [&](Touch* touch, Event*) { seen.push_back(*touch); };
  scene()->listen(TouchHandlers{.began = [](Touch*, Event*) { return true; }, .moved = see, .ended = see});
  Input::touchBegan(3, {1, 1});
  Input::touchMoved(3, {4, 5});
  Input::touchEnded(3, {5, 5});
  Director::step(0);
  ASSERT_EQ(seen.size(), 2u);
  EXPECT_EQ(seen[0].id, 3);
  // From (1, 1) to (4, 5) makes (3, 4). The end then has (4, 5) as its previous place, while the
  // start stays (1, 1).
  EXPECT_EQ(seen[0].delta(), (Vec2{3, 4}));
  EXPECT_EQ(seen[1].previous, (Vec2{4, 5}));
  EXPECT_EQ(seen[1].start, (Vec2{1, 1}));
}

TEST_F(Touches, StayWithTheirClaimantsUntilTheseLeaveTheStage) {
  Node *hidden = add(scene()), *gone = add(scene()), *back = add(scene());
  auto* listener = listen(hidden, "hidden");
  listen(gone, "gone");
  Input::touchBegan(1, {});
  EXPECT_EQ(heard(), "gone+ hidden+ ");
  // Being hidden or disabled only shuts out new touches: "hidden" still gets the move and end of
  // touch 1, but not touch 2.
  hidden->setVisible(false);
  listener->setEnabled(false);
  const RefPtr<Node> kept = gone;
  // Leaving the stage gives up the claim for good. Back again, "gone" hears nothing more of touch
  // 1 but is offered touch 2, as is "late", which came after the first touch began.
  gone->removeFromParent();
  scene()->addChild(kept);
  listen(back, "late");
  Input::touchMoved(1, {});
  Input::touchBegan(2, {});
  Input::touchEnded(1, {});
  EXPECT_EQ(heard(), "hidden~ gone+ late+ hidden- ");
  // Touch 1 has already ended, so a second end reaches nobody.
  Input::touchEnded(1, {});
  Input::touchCancelled(2);
  EXPECT_EQ(heard(), "gonex latex ");
}

TEST_F(Touches, MayChangeEverything) {
  Node *back = add(scene()), *middle = add(scene()), *front = add(scene());
  listen(back, "back");
  listen(middle, "middle");
  front->listen(TouchHandlers{.began = [&](Touch*, Event*) {
    // The handler changes the nodes that are being walked through, its own included. The new node
    // is not offered this touch, the removed one is passed over, and "back" still gets its turn.
    listen(add(scene()), "new");
    middle->removeFromParent();
    front->removeFromParent();
    notes += "front ";
    return true;
  }});
  Input::tap({});
  EXPECT_EQ(heard(), "front back+ back- ");
  Input::tap({});
  EXPECT_EQ(heard(), "new+ back+ new- back- ");
}

TEST_F(Touches, AreDroppedWithTheSceneThatIsLeft) {
  listen(scene(), "old");
  Node* const front = add(scene());
  front->listen(TouchHandlers{.began = [](Touch*, Event*) {
    // The change comes later in the frame, but the old scene hears no more input from now on,
    // neither the rest of this touch nor the move queued behind it.
    Director::replaceScene(Scene::create());
    return true;
  }});
  Input::touchBegan(1, {});
  Input::touchMoved(1, {});
  EXPECT_EQ(heard(), "");
  listen(scene(), "new");
  // This touch began in the old scene, so its end means nothing to the new one. The tap after it
  // is heard as usual.
  Input::touchEnded(1, {});
  Input::tap({});
  EXPECT_EQ(heard(), "new+ new- ");
}

TEST_F(Mouse, ALeftPressIsATouchFirst) {
  listen(scene(), "touch");
  std::vector<MouseEvent> events;
  const auto see = [&](MouseEvent* event) {
    notes += "mouse ";
    events.push_back(*event);
  };
  scene()->listen(MouseHandlers{.down = see, .up = see, .move = see, .scroll = see});
  Input::mouseDown(0, {100, 700});
  Input::mouseUp(0, {100, 700});
  // Mouse events are off at first, so a left press is heard as a touch only.
  EXPECT_EQ(heard(), "touch+ touch- ");

  Director::setMouseEvents(true);
  Input::mouseMove({100, 700});
  Input::mouseDown(0, {100, 700});
  Input::mouseMove({101, 700});
  Input::mouseUp(0, {101, 700});
  Input::mouseDown(1, {101, 700});
  Input::mouseMove({101, 700});
  Input::mouseUp(1, {101, 700});
  Input::scroll({5, 5}, 2);
  // The left button gives the touch first and then the mouse event. The second button gives no
  // touch, only its down, move and up, and scrolling is the last "mouse".
  EXPECT_EQ(heard(), "mouse touch+ mouse touch~ mouse touch- mouse mouse mouse mouse mouse ");
  std::vector<int> buttons;
  for (auto& event : events) buttons.push_back(event.button);
  // Moves carry the button that is held, or -1 for none, and so does the scrolling at the end.
  EXPECT_EQ(buttons, (std::vector<int>{-1, 0, 0, 0, 1, 1, 1, -1}));
  EXPECT_EQ(events[1].cursorX, 100);
  // The cursor's y is the place less the height: 700 - 720 = -20. location() gives the place
  // itself.
  EXPECT_EQ(events[1].cursorY, -20);
  EXPECT_EQ(events[1].location(), (Vec2{100, 700}));
  EXPECT_EQ(events.back().scrollY, 2);
}

TEST_F(Mouse, StoppingTheTouchLeavesTheMouseEventAndBack) {
  Director::setMouseEvents(true);
  listen(scene(), "touch");
  scene()->listen(MouseHandlers{.down = [&](MouseEvent*) { notes += "mouse "; }});
  Node* const front = add(scene());
  // Stops the touch without claiming it. The mouse event of the same press is another event and
  // still reaches the scene. Below it is the other way round.
  front->listen(TouchHandlers{.began = [](Touch*, Event* event) { return event->stop(), false; }});
  Input::mouseDown(0, {});
  EXPECT_EQ(heard(), "mouse ");
  front->removeFromParent();
  add(scene())->listen(MouseHandlers{.down = [](MouseEvent* event) { event->stop(); }});
  Input::mouseDown(0, {});
  EXPECT_EQ(heard(), "touch+ ");
}

TEST_F(Keys, GoFrontToBackUntilStopped) {
  Node* const front = add(scene());
  scene()->listen(
      KeyHandlers{.pressed = [&](int key, Event* event) { notes += "p" + std::to_string(key + event->mark); },
                  .released = [&](int key, Event*) { notes += "r" + std::to_string(key); }});
  front->listen(KeyHandlers{.pressed = [&](int key, Event* event) {
    // One event goes through all listeners, so the scene sees this mark and writes 47 + 1 = 48 for
    // the press, but 47 for the release, which is another event.
    event->mark = 1;
    // Stops the press of Enter only. Its release still arrives as r164.
    if (key == key::Enter) event->stop();
  }});
  Input::keyDown(key::F1);
  Input::keyUp(key::F1);
  Input::keyDown(key::Enter);
  Input::keyUp(key::Enter);
  EXPECT_EQ(heard(), "p48r47r164");
}
