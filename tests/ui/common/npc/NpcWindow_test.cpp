/*
 * Opens pages given as JSON in the NPC window and checks what reaches the script, the server and
 * the screen. The script is replaced by two functions that append each command and its input to
 * one text, so order and repetition show as well. Goods on the platform are put straight into the
 * hero's container, and the window has to notice them by itself.
 */
#include "ui/common/npc/NpcWindow.h"

#include "res/GResMgr.h"
#include "scripting/GScript.h"
#include "support/game/FormStage.h"
#include "ui/common/Leaf.h"
#include "widget/UIRoot.h"

using namespace GGAME;
using screen::named;

namespace {

constexpr Look withKeys{.folder = "csb/", .iconScale = 1, .smallFont = 12, .draggable = true, .keys = true};

struct NpcPages : FormStage {
  NpcPages() {
    GScript::getInstance()->open();
    GScript::getInstance()->doString(R"(said = ""
        function npc_recvCommand(npc, title, command, input) said = said .. command .. (input or "") end
        npc_sendRequestVar1 = npc_recvCommand)");
    scene().addChild(panel, 1000);
  }
  void runs(float seconds) {
    for (float passed = 0; passed < seconds; passed += frameTime) panel->update(frameTime);
  }
  void shows(const std::string& page) {
    panel->openView("Mo", 10000, page);
    frame();
  }
  // The script itself compares, and doString fails if the assertion does. The text is never
  // emptied within a test, so a later check has to repeat what was said before.
  static bool hasSaid(const std::string& all) {
    return GScript::getInstance()->doString("assert(said == '" + all + "')");
  }

  const engine::RefPtr<NpcWindow> panel = Leaf<NpcWindow, withKeys>::create();
};

TEST_F(NpcPages, TabGoesRoundTheFieldsEnterSendsThemAndEscapeCloses) {
  shows(R"({"info": {"w": "300", "h": "150"}, "data": [
      {"x": "20", "y": "90", "w": "160", "h": "24", "inpId": "1"},
      {"x": "20", "y": "60", "w": "160", "h": "24", "inpId": "1"},
      {"x": "20", "y": "20", "butId": "1", "text": "Send", "event": "post", "devent": "1"}]})");
  taps(named("input1"));
  for (const char* typed : {"a", "b", "c"}) {
    engine::Input::text(typed);
    frame();
    hit(engine::key::Tab);
  }
  // The first field got "a", the second "b", and the next Tab led back to the first, where "c"
  // took the place of "a".
  hit(engine::key::Enter);
  EXPECT_TRUE(hasSaid("post#c,b")) << "what is typed after Tab replaces what stood there";
  hit(engine::key::Escape);
  EXPECT_FALSE(panel->isVisible());
}

TEST_F(NpcPages, KeepLongTextsInside) {
  shows(R"({"info": {"w": "300", "h": "150"}, "data": [
      {"x": "200", "y": "90", "text": "Words that would end far beyond the edge of such a small page."}]})");
  const auto middle = screen::find("Words");
  ASSERT_TRUE(middle);
  // Words from 200 to the edge at 300 would have their middle at 250; any longer text has to begin
  // further left.
  EXPECT_LT(panel->toLocal(*middle).x, 250);
}

TEST_F(NpcPages, ALinkWithoutATipClosesThatOfItsNeighbour) {
  struct Tips : UIRoot {
    Tips() { setInstance(this); }
    void closeTip() override { isOpen = false; }
    bool isOpen = false;
  } tips;
  Screen::mobile = false;
  engine::Director::setMouseEvents(true);
  shows(R"({"info": {"w": "300", "h": "150"}, "data": [
      {"x": "20", "y": "60", "w": "160", "h": "24", "text": "Storage", "event": "a", "tip0": "Safe"},
      {"x": "20", "y": "36", "w": "160", "h": "24", "text": "Consignment", "event": "b"}]})");
  const auto pointsAt = [this](const char* link) {
    engine::Input::mouseMove(*screen::find(link));
    frame();
  };
  pointsAt("Storage");
  tips.isOpen = true;
  pointsAt("Consignment");
  EXPECT_FALSE(tips.isOpen);
  Screen::mobile = true;
}

TEST_F(NpcPages, AClickOnACellOfThePlatformIsHeard) {
  const auto& sounds = GRES::GResMgr::getInstance()->getResGroup(int(GRES::GResGroupType::Sound))->units();
  // A sound that is referenced counts as playing. None may be before the tap, or the check after
  // it would prove nothing.
  const auto isHeard = [&] {
    return std::ranges::any_of(sounds, [](auto& entry) { return entry.second->references; });
  };
  shows(R"({"info": {"w": "300", "h": "150"}, "data": [{"x": "20", "y": "90", "w": "42", "h": "42", "imgId": "2"}]})");
  EXPECT_FALSE(isHeard());
  taps(named("plate1"));
  EXPECT_TRUE(isHeard());
}

TEST_F(NpcPages, AreToldOnceForEachCellOfThePlatformThatChanged) {
  panel->isMain = true;
  for (int cell : {2, 5}) hero.function.setGoods(cell, std::make_unique<GCORE::GGoods>(10, 1, ""));
  shows(R"({"info": {"localEvent": "changed "}})");
  hero.forgetPassing();
  // Two cells were filled, so the event is said twice.
  EXPECT_TRUE(hasSaid("changed changed "));
}

TEST_F(NpcPages, OfATreasureOnlyThePrizeThatWasDrawnIsTakenOnceTheLightRests) {
  shows(R"({"info": {"w": "300", "h": "300", "id": "103"}})");
  runs(2);
  EXPECT_TRUE(hasSaid(""));
  runs(2);
  EXPECT_TRUE(hasSaid("onBoxEnd"));

  shows(R"({"info": {"w": "300", "h": "300", "id": "104"}})");
  taps(named("but1"));
  taps("Draw");
  panel->startTreasureGoods(5);
  runs(3);
  // Three seconds after the draw the light still runs, so even the right prize does nothing. Once
  // it rests, the prize 5 is taken at "but6", since buttons count from 1, while a tap on "but5" is
  // ignored.
  for (const char* early : {"but6", "butCenter", "butStart"}) taps(named(early));
  runs(1);
  taps(named("but5"));
  EXPECT_TRUE(hasSaid("onBoxEndstartRandom"));
  taps(named("but6"));
  EXPECT_TRUE(hasSaid("onBoxEndstartRandompickRandom"));
}

TEST_F(NpcPages, GoodsThatReachThePlatformAfterTheirPageWasClosedGoBackToCellsOfTheirOwn) {
  const auto arrives = [this](int cell) {
    hero.function.setGoods(cell, std::make_unique<GCORE::GGoods>(14, 1, ""));
    pass(1);
    return std::ranges::count(sent(), GNET::ExtRequestId::MoveGoods);
  };
  panel->isMain = true;
  shows(R"({"info": {"w": "300", "h": "150"}, "data": [{"x": "20", "y": "60", "imgId": "2"}]})");
  EXPECT_EQ(arrives(0), 0);
  hero.function.deleteGoods(0);
  panel->closeView();
  hero.function.setGoods(0, std::make_unique<GCORE::GGoods>(14, 1, ""));
  // With the page open the goods stayed where they were. After closing, the goods in cells 0 and 1
  // cause one move each.
  EXPECT_EQ(arrives(1), 2);
  // The value is 265: 9 in the low byte and 1 in the high one.
  EXPECT_EQ(lastSent(GNET::ExtRequestId::MoveGoods)->readChar16(), 9 | 1 << 8);
}

}  // namespace
