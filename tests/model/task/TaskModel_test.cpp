/*
 * Feeds task lists as JSON into the TaskModel and checks what its listeners are told, then lets
 * the hero carry tasks out. For a task with a place the hero walks to the cell, and on arrival the
 * scripts get a click for the NPC. The fixture is itself both listeners, and small Lua functions
 * write each click into one string, so that the tests can compare the number and order of clicks.
 */
#include "model/task/TaskModel.h"

#include "model/ModelManager.h"
#include "scripting/GScript.h"
#include "support/game/WorldStage.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/map/GMap.h"

using testing::ElementsAre;
using testing::Key;

namespace {

struct Tasks : WorldStage, GMODEL::TaskNotify, GMODEL::TaskCtrlNotify {
  Tasks() {
    model.notify = this;
    model.ctrlNotify = this;
    serverAgrees = true;
    // The NPC that the tasks name: number 7 at (23, 19), right beside the cell (23, 20) that most
    // tests aim at. A click on it is recorded as "7forge;".
    GCORE::GMapNPCMgr::getInstance()->npcEnter(7, "Smith", "smith", "forge", 23, 19);
    scripts.open();
    scripts.doString(R"(calls = ""
        function npc_onClicked(npc, word) calls = calls .. npc .. word .. ";" end
        function npc_recvCommand(npc, title, word) npc_onClicked(npc, word) end)");
  }
  // Runs before the base class takes the stage down, so the scripts end while the world still
  // exists.
  ~Tasks() override { scripts.close(); }

  void updateContent(const std::string&) override {}
  void updateTasks(std::map<int, TaskItem>& tasks) override { shown = tasks, ++redraws; }
  void onUpdate(float) override {}
  // Counts openings of the task panel alone; closings and other panels add nothing.
  void notifyOpenCtrl(int panel, bool open) override { openings += panel == TaskPanel && open; }

  void gets(int id, const std::string& map, GCell cell, const std::string& npc = "Smith") {
    model.onTask(R"({"taskType": 1, "data": [{"id": )" + std::to_string(id) + R"(, "mapname": ")" + map +
                 R"(", "npcname": ")" + npc + R"(", "cellX": )" + std::to_string(cell.x) + R"(, "cellY": )" +
                 std::to_string(cell.y) + "}]}");
  }
  // Compares the whole record, so a click too many fails as well as a missing one. The record is
  // also the assert's message.
  bool scriptsHeard(const std::string& calls) { return scripts.doString("assert(calls == '" + calls + "', calls)"); }

  GMODEL::TaskModel& model = *GMODEL::models()->getTaskModel();
  GScript& scripts = *GScript::getInstance();
  const std::string here = hero.getMap()->name;
  std::map<int, TaskItem> shown;
  int redraws = 0, openings = 0;
};

}  // namespace

TEST_F(Tasks, AreAddedReplacedAndRemovedAndOnlyTheFirstOpenTheList) {
  // Numbers may arrive as numbers or as text, for the type as well as for the ids. Type 1 adds, 3
  // replaces and 2 removes.
  model.onTask(R"({"taskType": "1", "data": [{"id": 7, "title": "Old", "rewards": [{"desc": "Gold", "detail": "5"}]},
                                             {"id": "2", "blink": "1"}]})");
  ASSERT_THAT(shown, ElementsAre(Key(2), Key(7)));
  EXPECT_EQ(shown[2].blink, 1);
  EXPECT_EQ(shown[7].rewards.at(0).detail, "5");

  model.onTask(R"({"taskType": 3, "data": [{"id": 7, "title": "New", "states": [{"desc": "Go", "state": 1}]}]})");
  EXPECT_EQ(shown[7].title, "New");
  EXPECT_EQ(shown[7].states.at(0).state, 1);
  // A replacement takes the place of the whole task: the new text names no rewards, so the old
  // ones are gone.
  EXPECT_TRUE(shown[7].rewards.empty());

  // The 9 is unknown and ignored, while the 7 in the same list is still removed.
  model.onTask(R"({"taskType": 2, "data": [{"id": 7}, {"id": 9}]})");
  EXPECT_THAT(shown, ElementsAre(Key(2)));
  EXPECT_EQ(openings, 1);
}

TEST_F(Tasks, TextsThatChangeNothingTellNobody) {
  for (const char* text : {"", "{", "[1]", R"({"taskType": 1})", R"({"taskType": 1, "data": []})",
                           R"({"taskType": 1, "data": {"a": {}}})", R"({"taskType": 1, "data": [3, null]})",
                           R"({"taskType": 2, "data": [{"id": 5}]})", R"({"taskType": 4, "data": [{"id": 5}]})"})
    model.onTask(text);
  // Nesting this deep could exhaust the stack of a parser that calls itself for each level. It has
  // to be refused like the other unusable texts.
  model.onTask(std::string(65535, '['));
  EXPECT_EQ(redraws + openings, 0);
}

TEST_F(Tasks, LeadToTheirNpcWhoIsClickedOnce) {
  gets(5, here, {23, 20});
  model.doTask(5);
  ASSERT_TRUE(until([&] { return hero.getPosition() == GCell(23, 20); }));
  // Lets time go on after the arrival, so that a second click would be caught.
  pass(3);
  EXPECT_TRUE(scriptsHeard("7forge;"));
}

TEST_F(Tasks, LeadBesideTheirNpcWhenSomebodyElseStandsThere) {
  gets(5, here, {23, 20});
  // The goal is taken, so the hero can't end on it. He starts from two different cells, and the
  // click must come from wherever he stops.
  addPlayer(8, {23, 20});
  for (const GCell from : {start, GCell(21, 18)}) {
    hero.setHostPosition(from);
    scripts.doString("calls = ''");
    model.doTask(5);
    pass(5);
    EXPECT_TRUE(scriptsHeard("7forge;")) << from.x;
  }
}

TEST_F(Tasks, AWalkThatThePlayerBreaksOffClicksNobody) {
  gets(5, here, {23, 20});
  const std::function<void()> ways[] = {[this] { hero.trackClear(); },
                                        [this] {
                                          tap({20, 15}), pass(2);
                                        },
                                        [this] {
                                          hero.trackTo(addMonster(9, {18, 20})), pass(2);
                                        }};
  for (const auto& breaksOff : ways) {
    hero.setHostPosition(start);
    model.doTask(5);
    breaksOff();
    // After the interruption the hero walks to the very same cell on his own. The click belongs to
    // the task's walk, which is over, so arriving there must not set it off.
    hero.trackTo(GCell(23, 20));
    pass(5);
    EXPECT_EQ(hero.getPosition(), GCell(23, 20));
    EXPECT_TRUE(scriptsHeard(""));
  }
}

TEST_F(Tasks, TheFirstAndTheFixedEntryGoToTheScripts) {
  gets(1, here, start);
  model.doTask(1);
  model.doTask(100000);
  // No time passes between the calls, so these clicks come without a walk. No task with the number
  // 100000 was added; that entry works by itself.
  EXPECT_TRUE(scriptsHeard("7forge;18888finish;10015;"));
}

TEST_F(Tasks, ThoseWithoutAPlaceOnThisMapLeadNowhere) {
  gets(2, "Elsewhere", {23, 20});
  gets(3, here, {23, 20}, "");
  gets(4, here, {-1, 20});
  gets(5, here, {30000, 30000});
  // In turn: a task on another map, one without an NPC, a negative cell, a cell far outside the
  // map, and a number that was never added.
  for (int id : {2, 3, 4, 5, 6}) {
    model.doTask(id);
    pass(1.2f);
    EXPECT_EQ(hero.getPosition(), start) << id;
  }
}
