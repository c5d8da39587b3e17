// Friends, rankings and the voice chat, from the wire to what a window would be told.
#include "base/VoiceEngine.h"
#include "engine/base/chore.h"
#include "engine/base/clock.h"
#include "model/ModelManager.h"
#include "model/chat/SpeechModel.h"
#include "model/entry/AreaModel.h"
#include "model/guild/GuildModel.h"
#include "model/ranking/RankModel.h"
#include "model/team/FriendModel.h"
#include "model/team/TeamModel.h"
#include "net/Hearing.h"
#include "support/game/SaidDialogs.h"
#include "world/actors/hero/GPlayerHost.h"

using GMODEL::ChannelType;
using GMODEL::models;
using GMODEL::RankModel;

namespace {

std::string me() { return GCORE::GPlayerHost::getInstance()->getName(); }

struct FriendMessages : Hearing, SaidDialogs, GMODEL::FriendNotify {
  FriendMessages() {
    model.notify = this;
    Message list = extended(::Notify::QueryAllFriendsResp).u8(3);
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
  hear(extended(::Notify::PlayerOnlineNotify).s8("Stranger").u8(1));
  hear(extended(::Notify::QueryAllFriendsResp).u8(200).s8("Liar"));
  EXPECT_EQ(names(), "BobDanAnn");
  model.search("n", true);
  EXPECT_EQ(names(), "DanAnn");
  model.clearSearch();
  EXPECT_EQ(names(), "BobDanAnn");
}

TEST_F(FriendMessages, NobodyIsInBothListsAndOnlyOthersCanBecomeFriends) {
  hear(extended(::Notify::AddBlacklistResp).s8("Rook").u8(12));
  hear(extended(::Notify::AddFriendResponse).s8("Rook").u8(0));  // cut short
  hear(extended(::Notify::AddBlacklistResp).s8("Ann").u8(0).u8(1).u8(2).u8(3).u16(9));
  EXPECT_THAT(blacklist, ElementsAre(testing::FieldsAre("Ann", 9, 3, 2, 1)));
  EXPECT_EQ(names(), "BobDan");
  model.addFriend("Bob");
  EXPECT_EQ(said, "You are friends already.");
  model.addFriend(me());
  EXPECT_THAT(sent(), testing::IsEmpty());
  model.addFriend("Ann");
  EXPECT_STREQ(lastSent(GNET::ExtRequestId::AddFriend)->readString8(), "Ann");
  hear(extended(::Notify::AddFriendResponse).s8("Ann").u8(0).u8(1).u8(2).u8(3).u16(9));
  EXPECT_EQ(names(), "BobAnnDan");
  EXPECT_FALSE(model.inBlackList("Ann"));
  for (int result : {11, 0}) hear(extended(::Notify::DeleteFriendResponse).s8(result ? "Dan" : "Bob").u8(result));
  EXPECT_EQ(names(), "AnnDan");
}

TEST_F(FriendMessages, AListWhoseAnswerWasLostIsAskedForAgain) {
  model.load();
  hear(extended(::Notify::QueryAllFriendsResp).u8(0));
  for (int answers : {0, 1}) {
    forgetSent();
    if (answers) hear(extended(::Notify::QueryAllBlacklistResp).u8(0));
    pass(11);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::QueryAllBlacklist), !answers);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::QueryAllFriends), 0);
  }
}

struct RankMessages : Hearing, GMODEL::RankNotify {
  RankMessages() { model.notify = this; }
  void updateHuman(std::span<const RankItem> rows) override { page.assign(rows.begin(), rows.end()); }
  void onTabSelected(unsigned char) override {}
  void hearWarriors(int count) {
    Message list = extended(::Notify::RanklistWarriorResponse).u16(count);
    for (int i = 1; i <= count; ++i) list.s8(i == 12 ? me() : "Other").u16(50).u16(i == 1 ? 2 : 0);
    hear(list);
  }

  RankModel& model = *models()->getRankModel();
  std::vector<RankItem> page;
};

TEST_F(RankMessages, PagesEndWhereTheListDoes) {
  hearWarriors(25);
  EXPECT_EQ(page.at(0).levelText, "2x reborn 50 Lv");
  EXPECT_EQ(page.at(1).levelText, "50 Lv");
  const std::tuple<void (RankModel::*)(), int, size_t> turns[] = {
      {&RankModel::prePage, 1, 10},  {&RankModel::nextPage, 11, 10}, {&RankModel::lastPage, 21, 5},
      {&RankModel::nextPage, 21, 5}, {&RankModel::myRank, 11, 10},   {&RankModel::prePage, 1, 10}};
  for (const auto& [turn, first, rows] : turns) {
    (model.*turn)();
    EXPECT_EQ(page.at(0).rank, first);
    EXPECT_EQ(page.size(), rows);
  }
  page.clear();
  model.firstPage();  // it is shown already, and keeps its marks
  EXPECT_TRUE(page.empty());
  hearWarriors(0);
  for (const auto& turn : turns) (model.*std::get<0>(turn))();
  EXPECT_TRUE(page.empty());
}

TEST_F(RankMessages, AListIsKeptForAnHour) {
  model.showRank(RankModel::Warrior);
  hearWarriors(25);
  for (const auto& [ms, first] : {std::pair(3'599'000, 1), std::pair(2'000, 21)}) {
    model.lastPage();
    engine::Clock::advance(ms);
    model.showRank(RankModel::Warrior);
    EXPECT_EQ(page.at(0).rank, first);  // an old list isn't shown again
  }
}

TEST_F(RankMessages, AListWhoseAnswerWasLostIsAskedForAgain) {
  model.showRank(RankModel::Warrior);
  for (const auto& [ms, times] : {std::pair(1'000, 0), std::pair(60'000, 1)}) {
    forgetSent();
    engine::Clock::advance(ms);
    model.showRank(RankModel::Warrior);
    EXPECT_EQ(std::ranges::count(sent(), GNET::ExtRequestId::RanklistWarrior), times);
  }
}

struct VoiceWindow : GMODEL::SpeechNotify {
  void notifyOpenView(bool) override {}
  void onSpeechTabChanged(ChannelType, bool, bool, bool) override {}
  void onMicStateChanged(ChannelType, bool) override {}
  void onSpeakerStateChanged(ChannelType, bool) override {}
  void onRemoteMicStateChanged(ChannelType, const std::string&, bool) override {}
};

struct VoiceThreads : Hearing {
  VoiceThreads() {
    models()->getAreaModel()->serverId = "12";
    models()->getGuildModel()->setGuildName("Pines");
    model.init();
    model.speechNotify = &window;
    model.teamMic = model.guildMic = 1;
  }
  ~VoiceThreads() override { model.release(); }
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
  hearMode("Wolves", 0);
  hearMode("Pines", 0, 1);
  EXPECT_FALSE(voice.microphoneMute);
  hearMode("Pines", 0);
  model.openGuildMic(true);
  EXPECT_TRUE(voice.microphoneMute);
  hear(extended(Notify::GuildEnableTalkNotify).u8(0).s8("Pines").s8(me()).u8(1));
  EXPECT_FALSE(voice.microphoneMute);
  hear(extended(Notify::GuildTalkEnter).u8(0).s8("Pines").s8(me()).u8(2));
  EXPECT_TRUE(voice.microphoneMute);
}

TEST_F(VoiceThreads, TheGuildCannotOpenTheMicrophoneInTheTeamsChannel) {
  models()->getTeamModel()->onTeamNotify(34, 0, GMODEL::TeamModel::Members(2));
  model.teamMic = 0;
  enters(ChannelType::Team);
  EXPECT_TRUE(voice.isInChannel("xx1200000034000"));
  hearMode("Pines", 1);
  EXPECT_TRUE(voice.microphoneMute);
  models()->getTeamModel()->onTeamNotify(0, 0, {});
  EXPECT_FALSE(voice.isInChannel("xx1200000034000"));
}

}  // namespace
