/*
 * Checks which page the scripting GUI asks for, given an NPC's number and the content. The fixture
 * is itself the UIRoot that receives the requests, and each overridden method appends a line of
 * text to one shared string. The test compares that string with the expected line after each call,
 * so a request to the wrong page or a second request shows up as different text.
 */
#include "scripting/GUI.h"

#include <gtest/gtest.h>

#include <utility>

#include "widget/UIRoot.h"

using GGAME::NpcSlot;

namespace {

struct NpcPages : testing::Test, GGAME::UIRoot {
  using Text = const std::string&;

  // Must come before the GUI is used, as the overrides below only hear requests once this object
  // is the instance.
  NpcPages() { setInstance(this); }
  static std::string nameOf(NpcSlot slot) {
    return slot == NpcSlot::Main ? "main" : slot == NpcSlot::PopUp ? "pop-up" : "treasure";
  }
  void openNpcPage(NpcSlot slot, Text title, unsigned short npc, Text content) override {
    asked += nameOf(slot) + " " + title + " " + std::to_string(npc) + " " + content;
  }
  void closeNpcPage(NpcSlot slot) override { asked += "close " + nameOf(slot); }
  void startCompass(int end) override { asked += "compass " + std::to_string(end); }
  void startTreasureGoods(int goods) override { asked += "roll " + std::to_string(goods); }
  void askNpcInput(int npc, Text title, Text command, Text prompt) override {
    asked += std::to_string(npc) + " " + title + " " + command + " " + prompt;
  }

  std::string asked;
};

}  // namespace

TEST_F(NpcPages, AreChosenByTheNumberOfTheNpc) {
  // Empty content closes the page that the number belongs to, but 18888 has none to close. For
  // 10102 the content is read as a number, so "x" becomes a roll of 0.
  const struct {
    unsigned short npc;
    const char *content, *asked;
  } cases[] = {{7, "{}", "main Wu 7 {}"},
               {7, "", "close main"},
               {10050, "{}", "pop-up Wu 10050 {}"},
               {10050, "", "close pop-up"},
               {10101, "{}", "treasure Wu 10101 {}"},
               {10102, "7", "roll 7"},
               {10102, "x", "roll 0"},
               {10102, "", "close treasure"},
               {10555, "3", "compass 3"},
               {18888, "", ""}};
  for (auto& one : cases) {
    GUI::getInstance()->createNPCWnd(0, "", "Wu", one.npc, one.content);
    // The exchange empties the string, so each case, and the input window after the loop, starts
    // from nothing.
    EXPECT_EQ(std::exchange(asked, ""), one.asked) << one.npc;
  }
  GUI::getInstance()->createNPCInputWnd(7, "Wu", "name", "Who are you?");
  EXPECT_EQ(asked, "7 Wu name Who are you?");
}
