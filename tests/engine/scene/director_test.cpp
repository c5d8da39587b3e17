/*
 * Follows scenes, frames and windows through the Director and checks the order in which things
 * happen. Witness scenes write their hooks into a shared list, which is compared as a whole, so a
 * missing, extra or misplaced call fails the test. Scene changes are only requested and take place
 * later in a step, except for the first scene, which is entered at once. The later tests run an
 * Application in its own loop, or push SDL events and step by hand. State lives in the Director
 * and the Clock, so tests must reset or release what they set.
 */
#include "engine/scene/director.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/base/clock.h"
#include "engine/scene/action.h"
#include "engine/scene/application.h"

#include "support/Picture.h"

using namespace engine;

namespace {
/// Writes down what happens to it.
struct Witness : Scene {
  // The list is held by reference and must outlive the scene, whose destructor still writes into
  // it.
  Witness(std::string name, std::vector<std::string>& notes) : name(std::move(name)), notes(notes) {}
  ~Witness() override { note("gone"); }
  void note(const std::string& what) { notes.push_back(name + " " + what); }
  void onEnter() override { note("enters"); }
  void onEnterTransitionDidFinish() override { note("is settled"); }
  void onExit() override { note("leaves"); }
  void update(float) override {
    note("updates");
    // Called after its own note, so what the function writes follows "updates".
    if (whenUpdated) whenUpdated();
  }
  std::string name;
  std::vector<std::string>& notes;
  std::function<void()> whenUpdated;
};

struct Scenes : testing::Test {
  RefPtr<Witness> scene(const std::string& name) {
    auto made = make<Witness>(name, notes);
    made->scheduleUpdate();
    return made;
  }
  // The reset belongs in the destructor's body: scenes that die here write "gone" into notes, and
  // members are destroyed only after the body.
  ~Scenes() override { Director::reset(); }
  std::vector<std::string> notes;
};
using Notes = std::vector<std::string>;
}  // namespace

TEST_F(Scenes, TheFirstIsEnteredAtOnce) {
  Director::runScene(scene("A"));
  EXPECT_EQ(notes, (Notes{"A enters", "A is settled"}));
}

TEST_F(Scenes, TheLastRequestOfAFrameWinsAndRunsAfterTheUpdates) {
  Director::runScene(scene("start"));
  auto* start = static_cast<Witness*>(Director::runningScene());
  start->whenUpdated = [&, start] {
    // The first request is replaced by the second before it is carried out, so A is gone without
    // ever having entered.
    Director::replaceScene(scene("A"));
    Director::replaceScene(scene("B"));
    EXPECT_EQ(Director::runningScene(), start);
    start->note("still lives");
  };
  notes.clear();
  Director::step(0.1f);
  // The old scene is released last. It has left, but still exists while B enters and settles.
  EXPECT_EQ(notes, (Notes{"start updates", "A gone", "start still lives", "start leaves", "B enters", "B is settled",
                          "start gone"}));
  notes.clear();
  Director::step(0.1f);
  EXPECT_EQ(notes, Notes{"B updates"});
}

TEST_F(Scenes, NothingOfTheOldOneStartsOnceAChangeIsAskedFor) {
  Director::runScene(scene("old"));
  auto* old = Director::runningScene();
  old->runAction(Act::call([&] {
    notes.push_back("asked");
    // From here on the old scene gets no more actions, timers or updates in this frame. Even "old
    // updates" is missing from the list, although its update is scheduled.
    Director::replaceScene(scene("new"));
  }));
  old->runAction(Act::call([&] { notes.push_back("too late"); }));
  old->schedule("timer", 0, [&](float) { notes.push_back("too late"); });
  notes.clear();
  Director::step(0.1f);
  EXPECT_EQ(notes, (Notes{"asked", "old leaves", "new enters", "new is settled", "old gone"}));
}

TEST_F(Scenes, AChangeAskedForByAHookWaitsForTheNextFrame) {
  struct Passing : Scene {
    // This asks for a change while one is being carried out. It must wait, or scenes that pass on
    // to each other could keep a single frame from ending.
    void onEnter() override { Director::replaceScene(next); }
    RefPtr<Scene> next;
  };
  Director::runScene(scene("start"));
  auto passing = make<Passing>();
  passing->next = scene("next");
  Director::replaceScene(passing);
  Director::step(0);
  EXPECT_EQ(Director::runningScene(), passing);
  Director::step(0);
  // The local reference keeps the passing scene alive after it has left, so its next can still be
  // read.
  EXPECT_EQ(Director::runningScene(), passing->next);
}

TEST_F(Scenes, AFrameHandlesInputThenPostedFunctionsThenTimeThenDeletions) {
  struct Deleted {
    ~Deleted() { notes.push_back("deleted"); }
    Notes& notes;
  };
  Director::runScene(scene("scene"));
  Director::runningScene()->listen(TouchHandlers{.began = [&](Touch*, Event*) {
    notes.push_back("touch");
    // The object outlives the handler and is destroyed at the end of the frame, after the updates.
    deleteLater(new Deleted{notes});
    return false;
  }});
  Director::runningScene()->schedule("timer", 0, [&](float dt) { notes.push_back("timer " + std::to_string(dt)); });
  postToMain([&] {
    notes.push_back("posted");
    // A function posted by a posted function waits a frame, which is why its note is missing
    // below.
    postToMain([&] { notes.push_back("next frame"); });
  });
  Input::tap({});
  // The tap is only queued so far. Clearing now drops the notes of entering but not the touch.
  notes.clear();
  Director::step(0.5f);
  EXPECT_EQ(notes, (Notes{"touch", "posted", "timer 0.500000", "scene updates", "deleted"}));
}

TEST(Directors, AStepMovesAHeldClock) {
  Clock::hold(1000);
  // A step is 16.67 milliseconds, and sixty of them must make 1000. Rounding each to 17 would give
  // 1020, so the fraction has to be carried along.
  for (int i = 0; i < 60; ++i) Director::step(1 / 60.f);
  EXPECT_EQ(Clock::now(), 2000);
  Director::step(0.7f);
  EXPECT_EQ(Clock::now(), 2700);
  Clock::release();
}

TEST(Directors, WithoutAWindowSizesAreTheUsualOnesOrThoseSet) {
  if (Director::hasWindow()) GTEST_SKIP() << "a test before this one has opened a window";
  EXPECT_EQ(Director::visibleSize(), (Size{1280, 720}));
  Director::setHeadlessSize({640, 360});
  EXPECT_EQ(Director::winSize(), (Size{640, 360}));
  EXPECT_EQ(Layer::create()->getContentSize(), (Size{640, 360}));
  EXPECT_EQ(Director::capture(), nullptr);
  Director::reset();
}

TEST(Applications, RunFramesAtAnEvenPaceUntilTheEnd) {
  struct Program : Application {
    explicit Program(bool starts) : Application("test"), starts(starts) {}
    bool didFinishLaunching() override {
      Director::runScene(Scene::create());
      Director::runningScene()->schedule("count", 0, [this](float dt) {
        longest = std::max(longest, dt);
        // The seventh call of the timer ends the loop, which gives seven frames with six pauses,
        // or 100 milliseconds.
        if (++frames == 7) Director::end();
      });
      return starts;
    }
    const bool starts;
    int frames = 0;
    float longest = 0;
  };
  // A failed launch makes run() give 1 without a frame.
  EXPECT_EQ(Program(false).run(), 1);
  // The scene's timer still points to the Program that was a temporary above. The reset must drop
  // it before the next run.
  Director::reset();
  Program program(true);
  const int64_t start = Clock::now();
  EXPECT_EQ(program.run(), 0);
  EXPECT_EQ(program.frames, 7);
  EXPECT_GE(Clock::now() - start, 95) << "six times a sixtieth of a second, give or take";
  EXPECT_LE(program.longest, 0.25f);
  EXPECT_NE(Director::runningScene(), nullptr);
  Director::reset();
}

namespace {
struct Windows : PictureTest {
  // Pushes one window event through SDL's queue and runs a frame without time, in which it is
  // handled.
  static void happens(unsigned what) {
    SDL_Event event{};
    event.window = {.type = SDL_WINDOWEVENT, .event = uint8_t(what)};
    SDL_PushEvent(&event);
    Director::step(0);
  }
};
}  // namespace

TEST_F(Windows, RestWhileTheyAreHidden) {
  // This program is not run. Its hooks are called by the frames that the test steps itself.
  struct Program : Application {
    Program() : Application("test") {}
    bool didFinishLaunching() override { return true; }
    void didEnterBackground() override { notes += "hidden "; }
    void willEnterForeground() override { notes += "shown "; }
    std::string notes;
  } program;
  std::string& notes = program.notes;
  struct Drawn : Node {
    explicit Drawn(std::string& notes) : notes(notes) {}
    void update(float) override { notes += "updated "; }
    void visit(Renderer&) override { notes += "drawn "; }
    std::string& notes;
  };
  const auto node = make<Drawn>(notes);
  node->scheduleUpdate();
  node->listen(TouchHandlers{.began = [](Touch*, Event*) { return true; },
                             .cancelled = [&](Touch*, Event*) { notes += "cancelled "; }});
  show(node);
  EXPECT_EQ(std::exchange(notes, ""), "updated drawn ");
  // A claimed touch is under way when the window goes, so that there is something to cancel.
  Input::touchBegan(1, {});
  Director::step(0);
  notes.clear();
  happens(SDL_WINDOWEVENT_HIDDEN);
  happens(SDL_WINDOWEVENT_MINIMIZED);
  // Two events, but one "hidden" and one "cancelled": being minimized when already hidden is no
  // news. Updates go on in both frames, only drawing rests.
  EXPECT_EQ(std::exchange(notes, ""), "hidden cancelled updated updated ");
  happens(SDL_WINDOWEVENT_RESTORED);
  EXPECT_EQ(notes, "shown updated drawn ");
  SDL_Event press{.type = SDL_MOUSEBUTTONDOWN}, release{.type = SDL_MOUSEBUTTONUP}, quit{.type = SDL_QUIT};
  for (SDL_Event* event : {&press, &release, &press, &release, &quit})
    SDL_PushEvent(event);  // clicks take a frame each
  // The quit lies behind two clicks that are spread over frames, yet this single step must find
  // it.
  Director::step(0);
  EXPECT_TRUE(Director::hasEnded());
}
