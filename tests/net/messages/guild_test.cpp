/*
 * Checks the guild model from both sides: what server messages do to the roster, the colours of
 * names, the lists and the chat, and which requests the player's actions send. Windows takes the
 * place of the views and keeps what the model told them last. GuildMessages connects the two and
 * starts each test in the guild Pines with the hero as its leader. Questions go through
 * SaidDialogs, so a test answers them with yes(), no() or type() before it looks at what was sent.
 */
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/guild/GuildModel.h"
#include "net/Hearing.h"
#include "net/Read.h"
#include "support/game/SaidDialogs.h"
#include "world/actors/players/NameColor.h"

using GMODEL::models;
namespace Asked = GNET::ExtRequestId;
using testing::IsEmpty;
using Strings = std::vector<std::string>;

namespace {

/// Stands in for the three windows and the chat, and keeps what they were told last.
struct Windows : GMODEL::GuildNotify, GMODEL::GuildApplyNotify, GMODEL::GuildApplyListNotify, GMODEL::MessageNotify {
  using Line = const std::string&;
  void showGuild(Line name) override { shown = name; }
  void closeGuild() override { shown = ""; }
  void updateBasicInfo(Line, const Names& friends, const Names& foes) override { allies = friends, enemies = foes; }
  void updateMembers(const std::vector<GuildSection>&) override {}
  void onOnlineStateChanged(Line, bool) override {}
  void onTitleChanged(Line, Line) override {}
  void addGuildChat(Line) override {}
  void notifyApplyFling(bool on) override { blinks = on; }
  void updateDisplay(const std::vector<GuildListItem>& rows, Line text) override { guilds = rows, page = text; }
  void updateDisplay(const std::vector<GuildApplyItem>& rows, Line text) override { applicants = rows, page = text; }
  // Repeats what the model last said through notifyOpenView(), as a real view would after opening
  // or closing.
  bool isApplyViewVisible() override { return listOpen; }
  void notifyOpenView(bool open) override { listOpen = open; }
  void notifyOpemView(bool) override {}
  void addMessage(const GGAME::Message& message) override { lines.push_back(message.content); }
  bool sendMessage(Line) override { return false; }
  std::string getLastReceiver() override { return ""; }

  // Both lists write their page here, so it belongs to whichever was drawn last.
  std::string shown, page;
  Strings allies, enemies, lines;
  std::vector<GuildListItem> guilds;
  std::vector<GuildApplyItem> applicants;
  bool blinks = false, listOpen = false;
};

struct GuildMessages : Hearing, SaidDialogs {
  GuildMessages() {
    guild.notify = &windows, guild.applyNotify = &windows, guild.applyListNotify = &windows;
    models()->getMessageModel()->addNotify(&windows);
    // Loading asks without opening a window. The requests that it and the answers cause are
    // forgotten at the end, so a test sees its own.
    guild.loadGuildInfo();
    hear(info(0));
    // "@" stands for nobody: it makes Scout known as a title without members and adds none to
    // Leader.
    hear(members({{"Hob", ""}, {"@", "Scout"}, {me, "Leader"}, {"@", "Leader"}, {"Pip", "Fang"}}));
    forgetSent();
  }

  // Result 0 tells of a guild with Herons as its one ally and no foes. The same fields follow the
  // 73 that means having no guild.
  Message info(int result) const {
    Message head = extended(Notify::GuildBasicInfoResp).u8(result).s8("Pines").s8("").s8("").s16("Be kind");
    return head.u8(1).s8(me).u8(1).s8("Herons").u8(0);
  }
  static Message members(const std::vector<GuildMember>& all) {
    Message list = extended(Notify::GuildMembersResp).u8(0).u16(int(all.size()));
    for (const GuildMember& member : all) list.s8(member.name).s8(member.title).u8(member.online);
    return list;
  }
  static Message events(const std::string& json) { return extended(Notify::GuildEventNotify).s16(json); }

  /// "Title: name name", the hero as "me", those online with a "+".
  Strings roster() const {
    Strings rows;
    for (const GuildSection& section : guild.getSections()) {
      // The reference holds until the next emplace_back(), which may move the strings; the row is
      // finished by then.
      std::string& row = rows.emplace_back(section.title + ":");
      for (const auto& [name, online] : section.members) row += " " + (name == me ? "me" : name) + (online ? "+" : "");
    }
    return rows;
  }
  Strings chat() {
    // The chat hands out its lines over time, so it gets twenty updates before they are taken.
    // Taking them empties the list for the next call.
    for (int i = 0; i < 20; ++i) models()->getMessageModel()->update(1);
    return std::exchange(windows.lines, {});
  }
  template <size_t count>
  auto sentTexts(int id) {
    return GNET::read<std::array<std::string, count>>(lastSent(id).get());
  }

  Windows windows;
  GMODEL::GuildModel& guild = *models()->getGuildModel();
  const std::string me = hero.getName();
};

}  // namespace

TEST_F(GuildMessages, OnlyAskingOpensTheGuildOrTheListOfAll) {
  // Quiet loading must leave the window closed, however often it is asked for and answered.
  for (int i = 0; i < 2; ++i) guild.loadGuildInfo();
  for (int i = 0; i < 2; ++i) hear(info(0));
  EXPECT_EQ(windows.shown, "");
  forgetSent();
  guild.openGuild();
  hear(info(0));
  EXPECT_EQ(windows.shown, "Pines");
  EXPECT_THAT(sent(), ElementsAre(Asked::GetGuildBasicInfo, Asked::GetGuildMembers));

  forgetSent();
  // On a quiet load, 73 empties the roster but asks for nothing more. After openGuild() the same
  // answer goes on to request the list of all guilds and the events.
  guild.loadGuildInfo();
  hear(info(73));
  EXPECT_THAT(roster(), IsEmpty());  // kicked while the line was lost
  guild.openGuild();
  hear(info(73));
  EXPECT_THAT(sent(),
              ElementsAre(Asked::GetGuildBasicInfo, Asked::GetGuildBasicInfo, Asked::GuildGetAll, Asked::GuildEvent));
}

TEST_F(GuildMessages, MembersStandUnderTheirTitles) {
  // Leader and Member stand first, and the other titles follow as they came.
  EXPECT_THAT(roster(), ElementsAre("Leader: me", "Member: Hob", "Scout:", "Fang: Pip"));
  // Hob comes online and becomes a leader, Bryn joins under Member, and Scout is renamed. Pip's
  // unknown title opens a section at the end, while Fang stays although it is empty now. Nobody
  // isn't in the guild, so that leaving changes nothing.
  hear(extended(Notify::GuildMemberOnlineNotify).s8("Hob"));
  hear(extended(Notify::ChangeGuildTitleNotify).s8("Hob").s8("Leader"));
  hear(extended(Notify::GuildAddMemberNotify).s8("Bryn").s8("").u8(1));
  hear(extended(Notify::UpdateGuildTitleNotify).s8("Scout").s8("Eye"));
  hear(extended(Notify::ChangeGuildTitleNotify).s8("Pip").s8("Unheard of"));
  hear(extended(Notify::GuildLeaveNotify).s8("Nobody"));
  const Strings now = {"Leader: me Hob+", "Member: Bryn+", "Eye:", "Fang:", "Unheard of: Pip"};
  EXPECT_EQ(roster(), now);
  EXPECT_TRUE(guild.isMaster("Hob"));
  EXPECT_EQ(guild.getMyTitle(), "Leader");
  EXPECT_THAT(chat(), testing::Contains("Bryn is new in the guild."));

  // Neither a cut list nor a refused one may replace the roster.
  hearCut(members({{"Liar", "Fang"}}));
  hear(extended(Notify::GuildMembersResp).u8(73));
  EXPECT_EQ(roster(), now);

  // This list names no leader and not the hero either. The first section stays, without title or
  // members, and the hero is no longer a master.
  hear(members({{"Pip", "Fang"}}));
  EXPECT_THAT(roster(), ElementsAre(":", "Fang: Pip"));
  EXPECT_FALSE(guild.isMasterPlayer());
}

TEST_F(GuildMessages, TitlesAreGivenWithinTheRules) {
  // The arguments are section, place in it and new section. The sections are 0 Leader, 1 Member, 2
  // Scout and 3 Fang.
  guild.changeTitle(0, 0, 1);  // the last master
  // Pip has this title already. The next two calls name a second member, which Fang lacks, and a
  // section below 0.
  guild.changeTitle(3, 0, 3);
  guild.changeTitle(3, 1, 0);
  guild.changeTitle(-1, 0, 9);
  // Scout can't take a name that another title has.
  guild.renameTitle(2);
  type("Fang");
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(chat(), testing::Contains("The guild needs a leader. Name another one first."));

  guild.changeTitle(3, 0, 1);
  EXPECT_THAT(sentTexts<2>(Asked::ChangeGuildTitle), ElementsAre("Pip", ""));
  guild.kick(3, 0);
  hear(members({{me, "Leader"}}));  // the question is about who stood there when it was asked
  yes();
  EXPECT_THAT(sentTexts<1>(Asked::GuildKick), ElementsAre("Pip"));

  // The last list left Leader as the one title, so nine more make the ten that are allowed.
  for (char title = '1'; title <= '9'; ++title) {
    guild.addTitle();
    EXPECT_EQ(said, "What is the new title called?");
    hear(extended(Notify::GuildAddTitleNotify).s8(std::string(1, title)));
  }
  guild.addTitle();
  EXPECT_EQ(said, "A guild can have ten titles.");
}

TEST_F(GuildMessages, InvitationsAreAnsweredAndTheKickedForget) {
  hear(extended(Notify::LeagueInviteNotify).s8("Wolves").s8("Otto"));
  yes();
  EXPECT_EQ((GNET::read<std::string, std::string, bool>(lastSent(Asked::LeagueInviteAnswer).get())),
            std::make_tuple("Wolves", "Otto", true));

  // The name has to be set first, to show that being kicked clears it.
  hero.setGuildName("Pines");
  hear(extended(Notify::GuildKickedNotify).s8("Pines"));
  EXPECT_FALSE(guild.inGuild() || guild.isAlly("Herons") || guild.isMasterPlayer());
  EXPECT_EQ(hero.getGuildName(), "");

  hear(extended(Notify::GuildInviteNotify).s8("Wolves").s8("Otto"));
  no();
  EXPECT_THAT(sentTexts<2>(Asked::GuildReject), ElementsAre("Wolves", "Otto"));
}

TEST_F(GuildMessages, WhoInvitesHearsThatItHasGoneOut) {
  for (const Notify::Id answer : {Notify::GuildInviteResp, Notify::AddLeagueResp}) {
    // Result 0 speaks and 70 doesn't, which leaves one such line for each kind of answer.
    for (const int result : {0, 70}) hear(extended(answer).s8("Otto").u8(result));
    EXPECT_EQ(std::ranges::count(chat(), "The invitation is on its way."), 1);
  }
}

TEST_F(GuildMessages, WhoLeavesIsToldWhichGuildItWas) {
  hear(extended(Notify::GuildLeaveResp).s8("Pines").u8(0));
  EXPECT_THAT(chat(), testing::Contains("You left the guild Pines"));
  EXPECT_THAT(roster(), IsEmpty());
}

TEST_F(GuildMessages, NamesTakeTheColoursOfTheirSides) {
  using namespace engine::color;
  GCORE::GPlayer& other = *addPlayer(7, {22, 20});
  const auto colourOf = [&](const std::string& name) {
    other.setGuildName(name);
    return GCORE::nameColorOf(other);
  };
  // A war between two other guilds leaves Wolves white.
  hear(extended(Notify::GuildWarStartNotify).s8("Kites").s8("Wolves").s8("").s8(""));
  EXPECT_EQ(colourOf("Wolves"), white);

  // War with an ally ends the alliance. The foe turns orange and the own guild blue, while Wolves,
  // who have no part in it, stay white.
  hear(extended(Notify::GuildWarStartNotify).s8("Herons").s8("Pines").s8("").s8(""));
  EXPECT_THAT(windows.allies, IsEmpty());
  EXPECT_EQ(colourOf("Herons"), orange);
  EXPECT_EQ(colourOf("Pines"), blue);
  EXPECT_EQ(colourOf("Wolves"), white);
  // A guild at war with the hero's can't be asked to become an ally.
  guild.addLeague();
  type("Herons");
  EXPECT_THAT(sent(), testing::Not(testing::Contains(Asked::AddLeague)));

  // The end of the war takes the orange away, though the window still has Herons among the foes.
  hear(extended(Notify::GuildWarStoppedNotify).s8("Herons").s8("Pines"));
  EXPECT_EQ(colourOf("Herons"), white);
  EXPECT_THAT(windows.enemies, ElementsAre("Herons"));
  EXPECT_THAT(chat(), testing::IsSupersetOf({"With Herons war has begun.", "With Herons the war is over."}));

  enterMap({.name = "Grey Keep"});
  GCORE::GPlayer& besieger = *addPlayer(8, {22, 20});
  // With QRN active on this map the own guild is blue and the other one on the list orange. Green
  // are those who aren't on it, with or without a guild.
  guild.setQRNGuilds({"Pines", "Wolves"});
  guild.setQRNActive(true);
  for (const auto& [name, colour] : {std::pair{"Pines", blue}, {"Wolves", orange}, {"Kites", green}, {"", green}}) {
    besieger.setGuildName(name);
    EXPECT_EQ(GCORE::nameColorOf(besieger), colour) << name;
  }
}

TEST_F(GuildMessages, EveryPageOfALongListCanBeReached) {
  // Seven rows make a page: 1800 / 7 is 257 with one left over, so page 258 holds g1800 alone.
  Message list = extended(Notify::GuildGetAllResp).u16(0).u16(0).u16(1800);
  for (int i = 1; i <= 1800; ++i) list.s8("g" + std::to_string(i)).u16(2).u16(9).s8("");
  hear(list);
  EXPECT_TRUE(windows.listOpen);
  // Turning back from the first page stays there, just as 300 turns forward stop at the last.
  guild.changeGuildListPage(false);
  EXPECT_EQ(windows.page + " " + windows.guilds.at(6).online, "1/258 2/9");
  for (int i = 0; i < 300; ++i) guild.changeGuildListPage(true);
  EXPECT_EQ(windows.page + " " + windows.guilds.at(0).name, "258/258 g1800");

  // The search heeds upper and lower case, so "G" finds nothing.
  guild.searchGuild("G");
  EXPECT_EQ(windows.page, "-/-");
  // g179 and g1790 to g1799 are eleven hits, hence two pages. The event without "t" marks g1790,
  // the second row, as applied for.
  guild.searchGuild("g179");
  hear(events(R"([{"t":"r","name":"Pip"},{"name":"g1790"}])"));
  EXPECT_EQ(windows.page, "1/2");
  EXPECT_FALSE(windows.guilds.at(0).applied);
  EXPECT_TRUE(windows.guilds.at(1).applied);
  // The list is open here. In the next test it isn't, and there a request like Pip's does blink.
  EXPECT_FALSE(windows.blinks);
}

TEST_F(GuildMessages, ApplicantsAppearAlsoAfterTurningAnEmptyList) {
  // Turning the pages of an empty list must not spoil the page number once an applicant comes: it
  // has to be 1/1.
  guild.changeApplyListPage(true);
  hear(events(R"([{"t":"r","name":"Pip","occu":3,"lv":12}])"));
  ASSERT_EQ(windows.page, "1/1");
  const auto [name, occupation, level] = windows.applicants.at(0);
  EXPECT_THAT((Strings{name, occupation, level}), ElementsAre("Pip", "Taoist", "12 Lv"));
  EXPECT_TRUE(windows.blinks);

  hear(events(""));
  EXPECT_THAT(windows.applicants, IsEmpty());
  EXPECT_FALSE(windows.blinks);
}
