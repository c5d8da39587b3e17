#include "engine/scene/director.h"

#include <gtest/gtest.h>

#include "support/Picture.h"

using namespace engine;

namespace {
/// Writes down what happens to it.
struct Witness : Scene {
  Witness(std::string name, std::vector<std::string>& notes) : name(std::move(name)), notes(notes) {}
  ~Witness() override { note("gone"); }
  void note(const std::string& what) { notes.push_back(name + " " + what); }
  void onEnter() override { note("enters"); }
  void onEnterTransitionDidFinish() override { note("is settled"); }
  void onExit() override { note("leaves"); }
  void update(float) override {
    note("updates");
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
    Director::replaceScene(scene("A"));
    Director::replaceScene(scene("B"));
    EXPECT_EQ(Director::runningScene(), start);
    start->note("still lives");
  };
  notes.clear();
  Director::step(0.1f);
  EXPECT_EQ(notes, (Notes{"start updates", "A gone", "start still lives", "start leaves", "B enters", "B is settled",
                          "start gone"}));
  notes.clear();
  Director::step(0.1f);
  EXPECT_EQ(notes, Notes{"B updates"});
}
