// Friends and the voice chat, from the wire to what a window would be told.
#include "base/VoiceEngine.h"
#include "engine/base/chore.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "model/friends/FriendModel.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "model/voice/SpeechModel.h"
#include "net/Hearing.h"
#include "support/game/SaidDialogs.h"
#include "world/actors/hero/GPlayerHost.h"

using GMODEL::ChannelType;
using GMODEL::models;

namespace {

std::string me() { return GCORE::GPlayerHost::getInstance()->getName(); }

// Starts each test with three friends, of whom only Bob is online, and keeps the lists as the
// model last showed them.
struct FriendMessages : Hearing, SaidDialogs, GMODEL::FriendNotify {
  FriendMessages() {
    model.notify = this;
    Message list = extended(::Notify::QueryAllFriendsResp).u8(3);
    // The last byte says whether the friend is online. The two bytes after the name appear in
    // FriendItem in the opposite order, hence 3, 2 in the tests.
    for (std::string name : {"Ann", "Bob", "Dan"}) list.s8(name).u8(2).u8(3).u16(40).u8(name == "Bob");
    hear(list);
  }
  void updateFriends(const std::vector<FriendItem>& shown) override { friends = shown; }
  void updateBlacklist(const std::vector<FriendItem>& shown) override { blacklist = shown; }
  std::string names() const {
    std::string all;
    for (const FriendItem& item : friends) all += item.name;
    return all;
  }

  GMODEL::FriendModel& model = *models()->getFriendModel();
  std::vector<FriendItem> friends, blacklist;
};

TEST_F(FriendMessages, ThoseOnlineComeFirstAndASearchLosesNobody) {
  EXPECT_EQ(names(), "BobAnnDan");
  EXPECT_THAT(friends[1], testing::FieldsAre("Ann", 40, 3, 2, 0));
  hear(extended(::Notify::PlayerOnlineNotify).s8("Dan").u8(1));
  // A name that isn't in the list is not added by a notice that it came online.
  hear(extended(::Notify::PlayerOnlineNotify).s8("Stranger").u8(1));
  // This list promises 200 friends and ends within the first. It must not replace the good one.
  hear(extended(::Notify::QueryAllFriendsResp).u8(200).s8("Liar"));
  EXPECT_EQ(names(), "BobDanAnn");
  model.search("n", true);
  EXPECT_EQ(names(), "DanAnn");
  model.clearSearch();
  EXPECT_EQ(names(), "BobDanAnn");
}

TEST_F(FriendMessages, NobodyIsInBothListsAndOnlyOthersCanBecomeFriends) {
  // A refusal ends after its result, so it is complete. The success in the next message lacks the
  // fields that must follow a 0, and is logged as cut short.
  hear(extended(::Notify::AddBlacklistResp).s8("Rook").u8(12));
  hear(extended(::Notify::AddFriendResponse).s8("Rook").u8(0));
  EXPECT_EQ(log.count("message " + std::to_string(::Notify::AddFriendResponse) + " is cut short"), 1);
  // Blocking Ann also takes her out of the friends. Adding her again further down takes her off
  // the blacklist.
  hear(extended(::Notify::AddBlacklistResp).s8("Ann").u8(0).u8(1).u8(2).u8(3).u16(9));
  EXPECT_THAT(blacklist, ElementsAre(testing::FieldsAre("Ann", 9, 3, 2, 1)));
  EXPECT_EQ(names(), "BobDan");
  model.addFriend("Bob");
  EXPECT_EQ(said, "You are friends already.");
  model.addFriend(me());
  // Neither a present friend nor the player's own name leads to a request.
  EXPECT_THAT(sent(), testing::IsEmpty());
  model.addFriend("Ann");
  EXPECT_STREQ(lastSent(GNET::ExtRequestId::AddFriend)->readString8(), "Ann");
  // Ann returns as online, and so stands before Dan, who is offline.
  hear(extended(::Notify::AddFriendResponse).s8("Ann").u8(0).u8(1).u8(2).u8(3).u16(9));
  EXPECT_EQ(names(), "BobAnnDan");
  EXPECT_FALSE(model.inBlackList("Ann"));
  // Result 11 is a refusal and leaves Dan in the list. Only the 0 removes Bob.
  for (int result : {11, 0}) hear(extended(::Notify::DeleteFriendResponse).s8(result ? "Dan" : "Bob").u8(result));
  EXPECT_EQ(names(), "AnnDan");
}

TEST_F(FriendMessages, AListWhoseAnswerWasLostIsAskedForAgain) {
  model.load();
  // An empty list is an answer too. Of the two lists only the blacklist is still owed, so only
  // that one is requested again, until it arrives as well.
  hear(extended(::Notify::QueryAllFriendsResp).u8(0));
  for (int answers : {0, 1}) {
    forgetSent();
    if (answers) hear(extended(::Notify::QueryAllBlacklistResp).u8(0));
    pass(11);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::QueryAllBlacklist), !answers);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::QueryAllFriends), 0);
  }
}

struct VoiceWindow : GMODEL::SpeechNotify {
  void notifyOpenView(bool) override {}
  void onSpeechTabChanged(ChannelType, bool, bool, bool isMaster) override { leads = isMaster; }
  void onMicStateChanged(ChannelType, bool) override {}
  void onSpeakerStateChanged(ChannelType, bool) override {}
  void onRemoteMicStateChanged(ChannelType, const std::string&, bool) override {}
  bool leads = false;
};

struct VoiceThreads : Hearing {
  // The server id becomes part of the user id and of the channel names, and the guild's name
  // decides which guild notices concern the player. Both microphone switches start on, so a mute
  // in a test comes from elsewhere.
  VoiceThreads() {
    models()->getAreaModel()->serverId = "12";
    models()->getGuildModel()->setGuildName("Pines");
    model.init();
    model.speechNotify = &window;
    model.teamMic = model.guildMic = 1;
  }
  // The model still points to window here. Members are destroyed after this body, so release can
  // still reach it.
  ~VoiceThreads() override { model.release(); }
  // Joining runs as chores on other threads. The test waits until they are done and then runs what
  // they posted to this thread, since the result isn't complete before that.
  void enters(ChannelType type) {
    model.changeChannel(type, false);
    while (!engine::Chore::areDone()) std::this_thread::yield();
    engine::frame::runPosted();
  }
  void hearMode(const char* guild, int mode, int result = 0) {
    hear(extended(Notify::GuildTalkModeNotify).u8(result).s8(guild).u8(mode));
  }

  VoiceWindow window;
  GMODEL::SpeechModel& model = *models()->getSpeechModel();
  VoiceEngine& voice = *VoiceEngine::getInstance();
};

TEST_F(VoiceThreads, TheSilencedStayMuteWhateverTheirSwitchSays) {
  enters(ChannelType::Guild);
  EXPECT_EQ(voice.userId(), "mx12" + me());
  // Another guild's mode doesn't count, nor does the player's own guild when the result isn't 0.
  hearMode("Wolves", 0);
  hearMode("Pines", 0, 1);
  EXPECT_FALSE(voice.microphoneMute);
  hearMode("Pines", 0);
  // The player's switch is on, but mode 0 outweighs it until the guild lets this player speak.
  model.openGuildMic(true);
  EXPECT_TRUE(voice.microphoneMute);
  hear(extended(Notify::GuildEnableTalkNotify).u8(0).s8("Pines").s8(me()).u8(1));
  EXPECT_FALSE(voice.microphoneMute);
  // State 2 on entering silences the player again, although leave to speak was given just before.
  hear(extended(Notify::GuildTalkEnter).u8(0).s8("Pines").s8(me()).u8(2));
  EXPECT_TRUE(voice.microphoneMute);
}

TEST_F(VoiceThreads, TheWindowHearsWhoLeadsTheGuildAlsoAfterItsChannelWasJoined) {
  enters(ChannelType::Guild);
  // The guild's data arrives after the channel was joined, so the model has to tell the window
  // again on its own.
  models()->getGuildModel()->onBasicInfo("Pines", "", {me()}, {}, {});
  models()->getGuildModel()->onMembersInfo({{me(), "Leader"}});
  EXPECT_TRUE(window.leads);
}

TEST_F(VoiceThreads, TheGuildCannotOpenTheMicrophoneInTheTeamsChannel) {
  models()->getTeamModel()->onTeamNotify(34, 0, GMODEL::TeamModel::Members(2));
  // The team's switch is off and the guild's is on. A guild mode that allows speech must not open
  // the microphone while the team's channel is in use.
  model.teamMic = 0;
  enters(ChannelType::Team);
  EXPECT_TRUE(voice.isInChannel("xx1200000034000"));
  hearMode("Pines", 1);
  EXPECT_TRUE(voice.microphoneMute);
  // Team id 0 means that the player has no team, and the channel is left with it.
  models()->getTeamModel()->onTeamNotify(0, 0, {});
  EXPECT_FALSE(voice.isInChannel("xx1200000034000"));
}

}  // namespace
