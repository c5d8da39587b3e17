/*
 * Types chat lines into the message model and checks the requests sent, the lines shown and the
 * verdict returned. A typed line is first split into channel, target and content; the channel then
 * decides on conditions, resting time and echo. Lines that arrive are filtered by switches and
 * pass through a bounded queue that update() empties bit by bit.
 */
#include "model/chat/MessageModel.h"

#include "model/chat/TypedLine.h"
#include "model/team/TeamModel.h"
#include "support/Texts.h"
#include "support/game/ChatLines.h"
#include "support/game/WorldStage.h"

using namespace GGAME;
using namespace GNET::ExtRequestId;
using testing::ElementsAre;
using testing::IsEmpty;

// Level 52 is just enough to speak; what setting up wrote or sent is dropped, so each test starts
// empty.
struct Chatting : WorldStage {
  Chatting() {
    readSampleTexts();
    hero.setRoleName("Lan");
    hero.level = 52;
    chat.take();
    forgetSent();
  }
  ChatLines chat;
  GMODEL::MessageModel& model = chat.model;
};

TEST_F(Chatting, TheFirstCharactersChooseTheChannel) {
  // Marks, command letters and blanks may be full-width. A name's wide letters are narrowed, Ｗｕ青
  // to Wu青, but ～ in it and the content stay as typed. At most two marks are taken: !!! is a team
  // line that says !.
  const std::tuple<const char*, MessageTypeEnum, const char*, const char*> cases[] = {
      {"hi !", MSG_SAY, "", "hi !"},
      {"", MSG_SAY, "", ""},
      {"!兰", MSG_SHOUT, "", "兰"},
      {"!!!", MSG_TEAM, "", "!"},
      {"!~a", MSG_GUILD, "", "a"},
      {"@w all", MSG_SOUND, "", "all"},
      {"@x y", MSG_SAY, "", "@x y"},
      {"@", MSG_SAY, "", "@"},
      {"/沈青 a b", MSG_PRIVATE_OUT, "沈青", "a b"},
      {"/Wu", MSG_PRIVATE_OUT, "Wu", ""},
      {"/", MSG_PRIVATE_OUT, "", ""},
      {"！兰！", MSG_SHOUT, "", "兰！"},
      {"！！a", MSG_TEAM, "", "a"},
      {"！～a", MSG_GUILD, "", "a"},
      {"!～a", MSG_GUILD, "", "a"},
      {"＠ｗ　all", MSG_SOUND, "", "all"},
      {"／Ｗｕ青　ａ b", MSG_PRIVATE_OUT, "Wu青", "ａ b"},
      {"/小～兰 a", MSG_PRIVATE_OUT, "小～兰", "a"},
      {"好！", MSG_SAY, "", "好！"}};
  for (const auto& [typed, type, target, content] : cases) {
    const Message line = GMODEL::parseTypedLine(typed);
    EXPECT_EQ(std::tie(line.type, line.target, line.content), std::tuple(type, target, content)) << typed;
  }
}

TEST_F(Chatting, LinesGoOutAndAreEchoedUnlessTheServerDoesThat) {
  GMODEL::models()->getTeamModel()->onTeamNotify(3, 0, {{"Lan", 1}, {"Wu", 1}});
  chat.take(), forgetSent();
  for (auto* typed : {"", "near", "!far", "@w all", "!!mates", "/Wu psst"})
    EXPECT_TRUE(model.sendMesage(typed)) << typed;
  // Six lines give five requests: the empty one succeeds unsent and starts no rest, or near would
  // be refused. Shout and sound are not echoed here.
  EXPECT_THAT(sent(), ElementsAre(SendSay, SendShout, SendSound, SendTeam, SendPrivate));
  EXPECT_THAT(chat.take(), ElementsAre("", "near", "mates", "psst"));
  EXPECT_STREQ(lastSent(SendShout)->readString16(), "far");
  const auto whisper = lastSent(SendPrivate);
  EXPECT_STREQ(whisper->readString8(), "Wu");
  EXPECT_STREQ(whisper->readString16(), "psst");
  EXPECT_EQ(model.getLastReceiver(), "Wu");
}

TEST_F(Chatting, ARefusalSaysWhyAndSendsNothing) {
  EXPECT_FALSE(model.sendMesage("!~guild"));
  EXPECT_FALSE(model.sendMesage("!!team"));
  hero.level = 51;
  EXPECT_FALSE(model.sendMesage("hello"));
  EXPECT_THAT(chat.take(), ElementsAre("You have no guild.", "You have no team.", testing::HasSubstr("level 52")));
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Chatting, EachChannelRestsAfterALine) {
  model.sendMesage("one"), model.sendMesage("@w one");
  model.update(7.9f);
  EXPECT_FALSE(model.sendMesage("@w two"));
  model.update(2);
  // Now 9.9 seconds have passed: enough for sound, not yet for say, which is ready at 10.1. The
  // refused tries did not start the rest anew.
  EXPECT_TRUE(model.sendMesage("@w two"));
  EXPECT_FALSE(model.sendMesage("two"));
  model.update(0.2f);
  EXPECT_TRUE(model.sendMesage("two"));
  EXPECT_THAT(sent(), ElementsAre(SendSay, SendSound, SendSound, SendSay));
}

TEST_F(Chatting, ASwitchHidesOnlyWhatOthersSayOnItsChannel) {
  EXPECT_EQ(model.clickMessageState(1), 0);
  model.clickMessageState(5);
  model.addMessage({.type = MSG_SHOUT, .name = "Wu", .content = "his"});
  // The name is the hero's own, so the line passes the hidden channel.
  model.addMessage({.type = MSG_SHOUT, .name = "Lan", .content = "mine"});
  model.addMessage({.type = MSG_SAY, .name = "Wu", .content = "said"});
  EXPECT_THAT(chat.take(), ElementsAre("[Hide: shouts]", "mine", "said"));
  EXPECT_FALSE(model.isAutoSay());
  model.clickMessageState(4);
  EXPECT_TRUE(model.isAutoSay());
}

TEST_F(Chatting, AFloodLosesItsOldestLinesAndTricklesOut) {
  { const ChatLines gone; }
  for (int i = 1; i <= 200; ++i) model.addMessage({.content = std::to_string(i)});
  for (int i = 0; i < 6; ++i) model.update(frameTime);
  EXPECT_EQ(chat.shown.size(), 3);
  const auto lines = chat.take();
  // Numbers 100 to 200 make 101 lines, three shown and the rest waiting; 1 to 99 were lost.
  ASSERT_EQ(lines.size(), 101);
  EXPECT_EQ(lines.front(), "100");
}
