/*
 * Checks how actions and timers change a node as time is handed out by hand. The fixture puts one
 * sprite into a new running scene, a test attaches actions or timers to it, and Director::step
 * advances them by exactly the seconds given, so no result hangs on real time. What happened is
 * then read from the node's own values, or from notes, to which the callbacks append in the order
 * they run. The fixture resets the Director at the end, because scene and timers live there and
 * not in the fixture.
 */
#include "engine/scene/action.h"

#include <gtest/gtest.h>

#include "engine/scene/director.h"
#include "engine/scene/sprite.h"
#include "support/Picture.h"

using namespace engine;

namespace {
// The node is a plain pointer: after the constructor the scene is what keeps the sprite. A test
// that removes it from the scene must not use the pointer afterwards.
struct Actions : testing::Test {
  Actions() {
    Director::runScene(Scene::create());
    auto added = Sprite::create();
    Director::runningScene()->addChild(added);
    node = added;
  }
  ~Actions() override { Director::reset(); }

  static void steps(int count, float dt) {
    for (int i = 0; i < count; ++i) Director::step(dt);
  }
  // The name is copied into the function, so a temporary string may be passed. The fixture is held
  // by pointer only.
  std::function<void()> noting(const std::string& name) {
    return [this, name] { notes += name; };
  }

  Node* node;
  std::string notes;
};
}  // namespace

TEST_F(Actions, MoveFromWhereTheNodeStandsToTheExactEnd) {
  node->runAction(Act::moveTo(1, {10, 0.3f}));
  Director::step(0.5f);
  EXPECT_EQ(node->position(), (Vec2{5, 0.15f}));
  // Seven seconds are far more than the half that is left. The comparison is exact, so the end
  // must be the target itself and not a sum of small moves.
  Director::step(7);
  EXPECT_EQ(node->position(), (Vec2{10, 0.3f}));
}

TEST_F(Actions, JumpInAnArc) {
  node->runAction(Act::jumpBy(0.5f, {35, 30}, 40));
  Director::step(0.25f);
  // Halfway the straight part has reached 15 of 30, and the arc adds its full height of 40, which
  // makes 55.
  EXPECT_EQ(node->position(), (Vec2{17.5f, 55}));
  Director::step(0.25f);
  EXPECT_EQ(node->position(), (Vec2{35, 30}));
}

TEST_F(Actions, RunSideBySideAndAgain) {
  const auto move = Act::moveBy(1, {10, 0});
  node->runAction(move);
  node->runAction(Act::moveBy(1, {0, 10}));
  steps(10, 0.1f);
  EXPECT_EQ(node->position(), (Vec2{10, 10}));
  // The same action object runs a second time after it has finished. It starts from where the node
  // is now, so x goes from 10 to 20. Progress kept in the shared object would spoil this.
  node->runAction(move);
  steps(10, 0.1f);
  EXPECT_EQ(node->position(), (Vec2{20, 10}));
}

TEST_F(Actions, ChangeEverythingTheyAreNamedAfter) {
  node->setRotation(350);
  node->runAction(Act::rotateTo(1, 10));
  node->runAction(Act::scaleTo(1, 3));
  node->runAction(Act::fadeOut(1));
  Director::step(0.5f);
  EXPECT_EQ(node->rotation(), 180) << "straight through the numbers, not the short way round";
  EXPECT_EQ(node->scale(), 2);
  // Half of 255 is 127.5, which is expected as 128.
  EXPECT_EQ(node->opacity(), 128);
  Director::step(0.5f);
  EXPECT_EQ(node->opacity(), 0);
  node->runAction(Act::sequence({Act::scaleBy(0.5f, 2), Act::rotateBy(0.5f, -90), Act::fadeIn(0.5f)}));
  // One long step must pass its leftover time along the sequence: 0.5 for the scale (3 * 2 = 6),
  // 0.5 for the turn (10 - 90 = -80), and the last 0.25 is half of the fade.
  Director::step(1.25f);
  EXPECT_EQ(node->scale(), 6);
  EXPECT_EQ(node->rotation(), -80);
  EXPECT_EQ(node->opacity(), 128);
}

TEST_F(Actions, OfNoTimeHappenAtOnceButFunctionsWait) {
  // The move without time and the hiding take effect inside runAction. The call holds the sequence
  // up until the next step, even one of zero seconds, and show has to wait behind it.
  node->runAction(Act::sequence({Act::moveTo(0, {3, 3}), Act::hide(), Act::call(noting("called ")), Act::show()}));
  EXPECT_EQ(node->position(), (Vec2{3, 3}));
  EXPECT_FALSE(node->isVisible());
  EXPECT_EQ(notes, "");
  Director::step(0);
  EXPECT_EQ(notes, "called ");
  EXPECT_TRUE(node->isVisible());
}

TEST_F(Actions, RepeatWithoutDrift) {
  node->runAction(Act::repeatForever(Act::sequence({Act::delay(0.25f), Act::call(noting("x"))})));
  steps(8, 0.125f);
  EXPECT_EQ(notes, "xxxx");
  node->stopAllActions();

  notes.clear();
  node->runAction(Act::repeatForever(Act::sequence({Act::delay(0.1f), Act::call(noting("x"))})));
  // Steps of 0.07 do not divide rounds of 0.1, so the rest must be carried into the next round: 7
  // seconds give 70 calls. If it were dropped, a round would take two steps, and there would be
  // only 50.
  steps(100, 0.07f);
  EXPECT_EQ(notes.size(), 70u);
  node->stopAllActions();

  notes.clear();
  node->runAction(Act::repeatForever(Act::call(noting("x"))));
  steps(3, 0.1f);
  EXPECT_EQ(notes, "xxx") << "a round without time runs once a frame";
}

TEST_F(Actions, BlinkAndStayVisible) {
  node->runAction(Act::blink(1, 2));
  std::string seen;
  for (int i = 0; i < 4; ++i) {
    // The first step is half as long, so that the samples fall at 0.125, 0.375, 0.625 and 0.875,
    // in the middle of each quarter and never on a switch.
    Director::step(i == 0 ? 0.125f : 0.25f);
    seen += node->isVisible() ? "+" : "-";
  }
  EXPECT_EQ(seen, "+-+-");
  // The last sample found the node hidden. Stopping the action midway must make it visible again.
  node->stopAllActions();
  EXPECT_TRUE(node->isVisible());
}

TEST_F(Actions, EaseAlongASineCurve) {
  node->runAction(Act::easeSineIn(Act::moveTo(1, {100, 0})));
  Director::step(0.5f);
  // 1 - cos(45°) is 0.2929. Easing out below covers sin(45°) = 0.7071 of the way from 100 to 0,
  // which leads to the same place.
  EXPECT_NEAR(node->position().x, 29.29, 0.01);
  Director::step(0.5f);
  EXPECT_EQ(node->position().x, 100);
  // The curve lies over a whole sequence, so the function at its end must still be called when the
  // eased time is over.
  node->runAction(Act::easeSineOut(Act::sequence({Act::moveBy(1, {-100, 0}), Act::call(noting("there"))})));
  Director::step(0.5f);
  EXPECT_NEAR(node->position().x, 29.29, 0.01);
  Director::step(0.5f);
  EXPECT_EQ(node->position().x, 0);
  EXPECT_EQ(notes, "there");
}

TEST_F(Actions, StopWhenAFunctionStopsThem) {
  node->runAction(Act::sequence({Act::call([this] {
                                   notes += "first ";
                                   // This ends the very sequence that is calling, so its second
                                   // function must not run. The action added right after it
                                   // belongs to the next step.
                                   node->stopAllActions();
                                   node->runAction(Act::call(noting("next frame")));
                                 }),
                                 Act::call(noting("never "))}));
  Director::step(0.1f);
  EXPECT_EQ(notes, "first ");
  Director::step(0.1f);
  EXPECT_EQ(notes, "first next frame");
}

TEST_F(Actions, MayRemoveTheirNode) {
  // Once the node has left, the rest of this sequence, the second action and the timer must all
  // stay silent within the same step.
  node->runAction(Act::sequence({Act::call([this] { node->removeFromParent(); }), Act::moveBy(1, {1, 1})}));
  node->runAction(Act::call(noting("not after removal")));
  node->schedule("timer", 0, [this](float) { notes += "nor this"; });
  Director::step(0.1f);
  EXPECT_EQ(notes, "");
  EXPECT_EQ(Director::runningScene()->childCount(), 0);
}

TEST_F(Actions, WaitForTheStageAndSurviveAMove) {
  auto later = Node::create();
  later->runAction(Act::moveBy(1, {10, 0}));
  Director::step(0.5f);
  // Outside the running scene the action takes no time, so this half second is not made up for
  // later.
  EXPECT_EQ(later->position(), Vec2{});
  Director::runningScene()->addChild(later);
  Director::step(0.25f);
  // Adding it straight to another parent keeps the action going: a quarter second before and one
  // after make 5. Taking it out first, as below, ends the action, though the node itself lives on
  // in later.
  node->addChild(later);
  Director::step(0.25f);
  EXPECT_EQ(later->position(), (Vec2{5, 0}));
  later->removeFromParent();
  node->addChild(later);
  Director::step(0.25f);
  EXPECT_EQ(later->position(), (Vec2{5, 0})) << "removal ends them";
}

TEST_F(Actions, Timers) {
  node->schedule("beat", 0.3f, [this](float dt) { notes += dt > 0.35f ? "B" : "b"; });
  node->scheduleOnce("once", 0.2f, [this](float) {
    notes += "1";
    // A timer may use its own name again while it runs. The new one is due 0.1 later, at 0.3,
    // together with the first beat, which was scheduled earlier and comes first.
    node->scheduleOnce("once", 0.1f, [this](float) { notes += "2"; });
  });
  steps(6, 0.1f);
  EXPECT_EQ(notes, "1b2b");
  Director::step(1);  // three rounds and a third: only one counts, the beat stays
  // The third of a round left over, 0.1, and these 0.2 fill the next round.
  Director::step(0.2f);
  EXPECT_EQ(notes, "1b2bBb");
  node->unschedule("beat");
  steps(9, 0.1f);
  EXPECT_EQ(notes, "1b2bBb");
}

TEST_F(Actions, ComeBeforeTimersAndTimersBeforeUpdates) {
  struct Updated : Node {
    void update(float) override { note(); }
    std::function<void()> note;
  };
  auto updated = make<Updated>();
  updated->note = noting("update ");
  updated->scheduleUpdate();
  Director::runningScene()->addChild(updated);
  node->schedule("t", 0, [this](float) {
    notes += "timer ";
    node->unschedule("t");
    // Actions have had their turn in this step when timers run, so this one starts in the next
    // step, where it again comes before the update.
    node->runAction(Act::call(noting("late ")));
  });
  node->runAction(Act::call(noting("action ")));
  Director::step(0.1f);
  EXPECT_EQ(notes, "action timer update ");
  Director::step(0.1f);
  EXPECT_EQ(notes, "action timer update late update ");
}
