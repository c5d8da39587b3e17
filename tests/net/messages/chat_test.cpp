/*
 * Plays chat, error and system messages to the client and checks which chat lines, tips and
 * countdown come of them. Hearing delivers the messages, while ChatLines collects what the chat is
 * given. Reading the collection also empties it, so an expectation covers what came since the last
 * reading.
 */
#include "model/chat/ErrorMgr.h"
#include "model/friends/FriendModel.h"
#include "model/hud/PanelModel.h"
#include "net/Hearing.h"
#include "support/game/ChatLines.h"

using testing::IsEmpty;

struct HearingTalk : Hearing {
  HearingTalk() {
    // Lines left from setting up the game would upset the exact lists in the tests.
    chat.take();
    GMODEL::models()->getFriendModel()->onBlacklistsResp({{"Pest"}});
  }
  void hearCustom(int kind, const std::string& text = "x") {
    hear(extended(Notify::ReceiveCustomMsg).s16(text).u8(kind));
  }
  std::vector<int> types() {
    std::vector<int> all;
    for (const auto& line : chat.takeMessages()) all.push_back(line.type);
    return all;
  }
  ChatLines chat;
};

TEST_F(HearingTalk, EachChannelHasItsTypeAndTheBlacklistStopsWhispers) {
  // Eight channels give just five lines. Channel 0 is the whisper and stays silent for the
  // blacklisted Pest, while the same message from Wu below arrives as MSG_PRIVATE_IN.
  for (int channel = 0; channel < 8; ++channel)
    hear(extended(Notify::ReceiveChatMsg).u8(channel).s8("Pest").u16(45).s16("hi"));
  EXPECT_THAT(types(), ElementsAre(10, 7, 0, 2, 11));

  const Message whisper = extended(Notify::ReceiveChatMsg).u8(0).s8("Wu").u16(45).s16("hi");
  // The cut whisper must leave nothing behind, or there would be two lines.
  hearCut(whisper), hear(whisper);
  const auto lines = chat.takeMessages();
  ASSERT_EQ(lines.size(), 1);
  EXPECT_EQ(std::tie(lines[0].type, lines[0].name, lines[0].level), std::tuple(GGAME::MSG_PRIVATE_IN, "Wu", 45));
}

TEST_F(HearingTalk, CustomTextsGoWhereTheirKindSays) {
  // Of these texts four become lines, one a tip and one the countdown; the others show up in none
  // of the three.
  for (int kind : {0, 10, 61, 62, 91, 92, 94, 100, 101}) hearCustom(kind);
  hearCustom(0, "");
  EXPECT_THAT(types(), ElementsAre(1, 6, 12, 13));
  EXPECT_THAT(tips, ElementsAre("x"));
  EXPECT_EQ(GMODEL::models()->getPanelModel()->fbCountdown, "x");

  hearCustom(20), hearCustom(7);
  const auto lines = chat.takeMessages();
  EXPECT_EQ(lines.at(0).backgroundColor, engine::color::red);
  EXPECT_EQ(lines.at(0).textColor, engine::Color4B(engine::color::yellow));
  EXPECT_EQ(lines.at(1).backgroundColor, (engine::Color3B{0, 89, 0}));
}

TEST_F(HearingTalk, ErrorsAndBroadcastsBecomeLines) {
  for (int code : {12, 13, 48}) hear(extended(Notify::SendPlayerError).s8("Wu").u8(code));
  hear(extended(Notify::ReceiveErrorMsg).s16("error"));
  hear(extended(Notify::ReceiveSystemMsg).s16("system"));
  hear(Message(Server::SystemBroadcast).s16("to all"));
  const std::string offline = GSET::text("err_player_offline");
  EXPECT_THAT(chat.take(), ElementsAre(offline, offline, "error", "system", "to all"));
}

TEST_F(HearingTalk, AResultCodeIsToldInWordsIfItHasAny) {
  // The extra texts go in front: "Wu" and " " make "Wu " before the words of code 54. Code 200 has
  // no words and adds no line, and notifyErrorMsgInfo() says its own text in place of that of code
  // 29.
  auto& errors = *GASSIST::ErrorMgr::getInstance();
  errors.notifyErrorMsg(29);
  errors.notifyErrorMsg(54, "Wu", " ");
  errors.notifyErrorMsg(200);
  errors.notifyErrorMsgInfo(29, "instead");
  EXPECT_THAT(chat.take(), ElementsAre(GSET::text("err_bag_space"), "Wu " + GSET::text("already_has_team"), "instead"));
}

TEST_F(HearingTalk, TheEndOfAProtectionIsTold) {
  for (auto buffer : {BUF_GHOST_SHIELD, BUF_HOLY_ARMOR}) hero.addBuffer(buffer), hero.deleteBuffer(buffer);
  EXPECT_THAT(chat.take(),
              ElementsAre(GSET::text("buffer_ghost_shield_dismiss_tip"), GSET::text("buffer_holy_armor_dismiss_tip")));
}
