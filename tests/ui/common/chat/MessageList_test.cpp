/*
 * Runs the chat list inside a world, with lines going in through addItem and sendMessage. The
 * tests look at what is then on the screen, who is named to the classic chat and which requests
 * are sent. Lines move when others arrive, so several tests hold on to a place on the screen and
 * check what is found there later.
 */
#include "ui/common/chat/MessageList.h"

#include "scene/ClassicListener.h"
#include "support/Screen.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"

using namespace GGAME;

struct ChatList : MouseWorldStage {
  ChatList() {
    readSampleTexts();
    list->setPosition(100, 100);
    scene().addChild(list, 1000);
  }
  void add(int from, int to) {
    for (int i = from; i <= to; ++i) list->addItem({.type = MSG_SYSTEM, .content = "<" + std::to_string(i) + ">"});
  }
  const engine::RefPtr<MessageList> list = MessageList::create({300, 70});
};

TEST_F(ChatList, FollowsNewLinesUnlessTheReaderHasScrolledBack) {
  add(1, 110);
  EXPECT_EQ(list->scrollView->lineCount(), 101);
  EXPECT_TRUE(screen::shows("<110>"));
  list->scrollView->setInnerContainerPosition({0, -140});
  const auto place = screen::find("<98>");
  ASSERT_TRUE(place);
  add(111, 115);
  EXPECT_EQ(screen::find("<98>"), place);

  engine::Input::scroll({200, 130}, 100);
  pass(2);
  EXPECT_TRUE(screen::shows("<115>"));
}

TEST_F(ChatList, LeadsToTheNewestLinesWhenAsked) {
  add(1, 110);
  list->scrollView->setInnerContainerPosition({0, -140});
  list->scrollView->showNewest();
  add(111, 111);
  EXPECT_TRUE(screen::shows("<111>"));
}

TEST_F(ChatList, OnlyWhatIsSaidAloudStandsOverTheSpeaker) {
  addPlayer(7, {22, 20}, "Wu");
  list->addItem({.type = MSG_SAY, .name = "Nobody", .content = "ghost"});
  list->addItem({.type = MSG_SAY, .name = "Wu", .content = "aloud"});
  list->addItem({.type = MSG_TEAM, .name = "Wu", .content = "secret"});
  // With the list hidden, a text that is still found must stand over a head in the world.
  list->setVisible(false);
  frame();
  EXPECT_TRUE(screen::shows("Wu:aloud"));
  EXPECT_FALSE(screen::shows("secret") || screen::shows("ghost"));
}

TEST_F(ChatList, AClickThatWasOnItsWayWhenTheLinesMovedIsForNobody) {
  struct : ClassicListener {
    void privateChat(Text name) override { partner = name; }
    std::string partner;
  } chat;
  ClassicListener::setInstance(&chat);
  const auto says = [this](const std::string& name) {
    list->addItem({.type = MSG_SHOUT, .name = name, .content = "!"});
  };
  const auto clicks = [&](engine::Vec2 at) {
    engine::Input::mouseDown(0, at), frame();
    engine::Input::mouseUp(0, at), frame();
    return std::exchange(chat.partner, "");
  };
  for (const char* name : {"Abe", "Bo", "Cy", "Dee", "Eve"}) says(name);
  pass(0.5f);
  const auto at = screen::find("Eve");
  ASSERT_TRUE(at);
  EXPECT_EQ(clicks(*at), "Eve");
  // One frame after a new line the click counts for nobody; half a second later the same place
  // answers with the new name.
  says("Fay"), frame();
  EXPECT_EQ(clicks(*at), "");
  pass(0.5f);
  EXPECT_EQ(clicks(*at), "Fay");

  // With lines of one speaker under the pointer before and after each move, the click means the
  // same person and counts, although lines arrive before the press and between press and release.
  for (int i = 0; i < 6; ++i) says("Gil");
  pass(0.5f);
  says("Gil"), frame();
  engine::Input::mouseDown(0, *at), frame();
  says("Gil"), frame();
  engine::Input::mouseUp(0, *at), frame();
  EXPECT_EQ(chat.partner, "Gil");
}

TEST_F(ChatList, SendsAtAnyLevelAndShowsItsOwnRefusals) {
  forgetSent();
  EXPECT_FALSE(list->sendMessage("!~hi"));
  EXPECT_TRUE(screen::shows("no guild"));
  // The receiver ends at the space, and a private line without any words is sent as well.
  EXPECT_TRUE(list->sendMessage("/Wu") && list->sendMessage("/Wu again"));
  EXPECT_THAT(sent(), testing::ElementsAre(GNET::ExtRequestId::SendPrivate, GNET::ExtRequestId::SendPrivate));
  EXPECT_EQ(list->getLastReceiver(), "Wu");
}
