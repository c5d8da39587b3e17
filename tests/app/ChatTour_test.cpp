// Talking in the sample world, and reading about goods.
#include "Steps.h"
#include "model/ModelManager.h"
#include "model/tip/AttrModel.h"
#include "model/tip/AttrModelMobile.h"
#include "ui/common/root/GameRoot.h"
#include "ui/common/tip/TipDialog.h"

using ChatTour = Steps;

// Sends chat lines of four kinds and waits for the answer to each, then opens tips and the menu on
// a speaker's name. It runs by touch and with the mouse, which differ in the model for the tip and
// in how the name is pressed.
TEST_P(ChatTour, TownsfolkAnswerOnThreeChannels) {
  player.logsIn();
  player.entersWorld("沈青");
  player.waitsFor("Welcome to Cloud Pass");
  opensChat();
  // The start of a line chooses where it goes: none here, then "!", "/" with a name, and "!!",
  // which is answered with a notice as the hero has no team.
  says("Hello there");
  player.waitsFor("Well met");
  says("!Where are the boars?");
  player.waitsFor("Boars root");
  says("/Hazel thank you");
  player.waitsFor("Safe roads");
  says("!!Anybody?");
  player.waitsFor("You have no team");

  auto* models = GMODEL::models();
  engine::Node* tip =
      byTouch ? models->getAttrModelMobile()->showGoodsAttr(0, 0) : models->getAttrModel()->showGoodsAttr(0, 0);
  // The tip is moved next, so a null has to end the test here.
  ASSERT_TRUE(tip);
  tip->setPosition(660, 700);
  GGAME::GameRoot::running()->showTipInfo(1, "A title", "And a few words", {660, 220}, {0, 0});
  player.waitsFor("(Equipped)");
  const screen::Target name("Hazel");
  // The name is sought within the chat alone, as it may appear elsewhere too.
  byTouch ? player.taps(name.in("chat")) : player.rightClicks(name.in("chatList"));
  player.waitsFor("Add friend");
  player.photographs("chat and tips");
}

INSTANTIATE_TEST_SUITE_P(Families, ChatTour, testing::Values("touch", "desktop"),
                         [](const auto& info) { return info.param; });
