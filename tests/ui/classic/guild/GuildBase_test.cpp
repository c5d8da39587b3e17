/*
 * Checks the guild window by feeding server notices straight into the guild model and comparing
 * what the window shows and asks for. Opening takes two steps: toggle() only asks, and the window
 * appears when the guild's details arrive. Later notices change the model, and the open pages must
 * follow without losing their menu or scroll position. Clicks don't change the model themselves;
 * they send requests whose effect comes back as another notice.
 */
#include "ui/classic/guild/GuildBase.h"

#include "../friends/People.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "support/game/ChatLines.h"
#include "ui/classic/guild/GuildTabChat.h"
#include "ui/classic/guild/GuildTabMember.h"

using screen::named;
using screen::shows;
using screen::Target;

namespace {

struct GuildWindow : People {
  void hearsInfo(const std::string& master) { model.onBasicInfo("Pines", "At dusk", {master}, {"Herons"}, {}); }
  // Leaves the window open and filled. The toggle has to come first, since details that nobody
  // waits for open nothing. The requests sent by opening are then forgotten, so tests see only
  // their own.
  void opens(const std::string& master) {
    window.toggle();
    hearsInfo(master);
    // The entry @1 isn't listed as a member. It only makes the title Scout known, with nobody
    // under it.
    model.onMembersInfo({{"Abe", "Member"}, {master, "Leader"}, {"Bo", "Member"}, {"@1", "Scout"}});
    forgetSent();
    frame();
  }
  // Limited to the member page, because names and titles can also stand elsewhere in the window.
  static Target cell(const std::string& text) { return Target(text).in("memberPage"); }
  void picksTitle(const std::string& member, const char* title) {
    opensMenuOf(cell(member));
    // The list of titles opens under a hovering mouse, while a finger has to tap for it.
    byTouch() ? taps("Change title") : hovers("Change title");
    taps(Target(title).in("menu"));
  }
  // Flattens the groups into one string, in the order in which the page gets them. A title that
  // nobody bears ends in a bare colon, as in "Scout:".
  std::string groups(const std::string& search = "") const {
    std::string all;
    for (const auto& group : window.child<GGAME::GuildTabMember>("memberPage")->kindByTitle(search)) {
      all += group.title + ":";
      for (const auto& member : group.members) all += member.name + ",";
    }
    return all;
  }

  GMODEL::GuildModel& model = *GMODEL::models()->getGuildModel();
  GGAME::GuildBase& window = *root().getGuild();
  const std::string me = hero.getName();
};
FOR_BOTH_CLASSIC(GuildWindow);

TEST_P(GuildWindow, OnlyAnAnswerThatThePlayerWaitsForShowsAnything) {
  const auto hearsOfNoGuild = [this] { model.onBasicInfoError(73); };
  hearsOfNoGuild();
  EXPECT_FALSE(shows("no guild"));
  window.toggle();
  hearsOfNoGuild();
  EXPECT_TRUE(shows("no guild"));

  // The refusal has already answered the toggle, so details that come now, even twice, find nobody
  // waiting.
  hearsInfo("Wren"), hearsInfo("Wren");
  EXPECT_FALSE(window.isVisible());
  // After this notice the known details are out of date. The next toggle has to ask again and keep
  // the window closed until the answer is there.
  model.onNoticeChangedNotify();
  forgetSent();
  window.toggle();
  EXPECT_FALSE(window.isVisible());
  hearsInfo("Wren");
  EXPECT_TRUE(shows("At dusk"));
  EXPECT_THAT(sent(), ElementsAre(Asked::GetGuildBasicInfo, Asked::GetGuildMembers));
}

TEST_P(GuildWindow, WhoInvitesAMemberOfAnotherGuildIsToldSo) {
  model.onGuildInviteResp(70);
  EXPECT_TRUE(shows("This player has a guild."));
}

TEST_P(GuildWindow, AMemberCanOnlyLeaveAndThenTheGuildIsForgotten) {
  opens("Wren");
  model.onAddMemberNotify({me, "Scout"});
  EXPECT_EQ(model.getMyTitle(), "Scout");
  for (const char* button : {"edit_notice", "ally", "cancel_ally", "war"}) EXPECT_FALSE(shows(named(button)));
  taps(named("guild/member"));
  opensMenuOf(cell("Scout"));
  EXPECT_FALSE(shows(named("guild/menu")));
  // News that arrives on the member page must not bring back the buttons of the home page.
  hearsInfo("Wren");
  EXPECT_FALSE(shows(named("quit")));

  taps(named("guild/home"));
  taps(named("quit"));
  taps(named("confirm"));
  EXPECT_THAT(sent(), testing::Contains(Asked::GuildLeave));
  model.onLeaveGuild();
  // With the guild forgotten there is nothing to show at once, so the toggle leaves the window
  // closed.
  window.toggle();
  EXPECT_FALSE(window.isVisible());
  EXPECT_EQ(model.getMyTitle(), "");
}

TEST_P(GuildWindow, AMasterDealsWithOtherGuildsButNotWithHisOwn) {
  opens(me);
  ChatLines chat;
  chat.take();
  // Naming one's own guild is refused on the spot with one chat line for each button, and an empty
  // notice isn't sent either.
  for (const char* button : {"ally", "war"}) taps(named(button)), answers("Pines");
  taps(named("edit_notice")), answers("");
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(chat.take(), ElementsAre("That is your own guild.", "That is your own guild."));
  EXPECT_FALSE(shows(named("noticeEditor")));

  taps(named("cancel_ally")), answers("Lighthouse"), taps(named("confirm"));
  EXPECT_EQ(asked(Asked::DeleteLeague), "Lighthouse");
  // The player's guild may stand in either place of the notice, so the enemy is whichever name
  // isn't Pines.
  model.onGuildWarNotify("", "Pines", "Wolves");
  model.onGuildWarNotify("", "Herons", "Pines");
  EXPECT_TRUE(shows(Target("Wolves    Herons").in("guild_enemy")));
  EXPECT_FALSE(model.isAlly("Herons"));
  // A new league also ends the war with that guild; Wolves may not stay on both lists.
  model.onGuildAddLeagueNotify("Wolves");
  EXPECT_TRUE(model.isAlly("Wolves") && !model.isEnemy("Wolves"));
  model.onGuildDeleteLeagueNotify("", "Wolves", "Pines");
  model.onGuildDeleteEnemyNotify("Herons");
  EXPECT_FALSE(shows("Wolves") || shows("Herons"));
}

TEST_P(GuildWindow, InvitationsAreAnsweredEitherWay) {
  // These are strings and not character pointers, so that the comparison below is one of text and
  // not of addresses.
  for (const std::string button : {"confirm", "cancel"}) {
    model.onGuildInvited("Wolves", "Otto"), taps(named(button));
    model.onLeagueInvitedNotify("Herons", "Ned"), taps(named(button));
    const auto answer = lastSent(Asked::LeagueInviteAnswer);
    // Two names come before the answer byte and have to be read past.
    answer->readString8(), answer->readString8();
    EXPECT_EQ(answer->readChar8(), button == "confirm");
  }
  EXPECT_EQ(asked(Asked::GuildJoin), "Wolves");
  EXPECT_EQ(asked(Asked::GuildReject, 2), "Wolves, Otto");
}

TEST_P(GuildWindow, MembersStandByTitleAndASearchSparesTheMasters) {
  opens("Wren");
  EXPECT_EQ(groups(), "Leader:Wren,Member:Abe,Bo,Scout:");
  // The leader stays although the name doesn't match, while Abe and the empty title Scout drop
  // out.
  EXPECT_EQ(groups("Bo"), "Leader:Wren,Member:Bo,");
  model.onAddTitleNotify("Cook");
  model.onDeleteTitleNotify("Scout");
  // Renaming the title takes Wren along to Elder. Abe then joins and Wren steps down to Member,
  // behind Bo.
  model.onUpdateTitleNotify("Leader", "Elder");
  model.onMemberChangeTitleNotify("Abe", "Elder");
  model.onMemberChangeTitleNotify("Wren", "Member");
  EXPECT_EQ(groups(), "Elder:Abe,Member:Bo,Wren,Cook:");
  model.onDeleteMemberNotify("Bo");
  // With Bo gone no name has an "o" in it. Abe still shows because he bears the first title, which
  // the search spares.
  EXPECT_EQ(groups("o"), "Elder:Abe,");
}

TEST_P(GuildWindow, MenusOutliveTheirCellsAndTheLastMasterStays) {
  opens(me);
  taps(named("guild/member"));
  ChatLines chat;
  chat.take();
  // The player is the only leader here, so giving that title up is refused before anything is
  // sent.
  picksTitle(me, "Scout");
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(chat.take(), ElementsAre(testing::HasSubstr("needs a leader")));
  picksTitle("Abe", "Scout");
  EXPECT_EQ(asked(Asked::ChangeGuildTitle, 2), "Abe, Scout");

  opensMenuOf(cell("Bo"));
  // The news changes the member list beneath the open menu, and again beneath the question. Both
  // must remember Bo by name, not by a cell that may be gone.
  model.onDeleteMemberNotify("Abe"), frame();
  taps("Send away?");
  model.onMemberOnlineNotify("Bo"), frame();
  taps(named("confirm"));
  EXPECT_EQ(asked(Asked::GuildKick), "Bo");

  opensMenuOf(cell("Leader"));
  taps("New title"), answers("Quartermaster");
  // Of the thirteen letters typed, the request carries the first seven.
  EXPECT_EQ(asked(Asked::GuildAddTitle), "Quarter");
  // With Leader, Member and Scout this makes eleven titles, enough for the refusal at the end. The
  // title typed above doesn't count, as no notice has added it.
  for (int i = 0; i < 8; ++i) model.onAddTitleNotify("Rank " + std::to_string(i));
  pass(0.35f);
  window.setPositionY(byTouch() ? 400 : window.position().y);  // little room below
  picksTitle("Bo", "Rank 7");
  EXPECT_EQ(asked(Asked::ChangeGuildTitle, 2), "Bo, Rank 7");
  opensMenuOf(cell("Leader"));
  taps("New title");
  EXPECT_TRUE(shows("ten titles"));
}

TEST_P(GuildWindow, TheArrowsScrollAndThePlaceSurvivesNews) {
  opens("Wren");
  for (int i = 0; i < 60; ++i) model.onAddMemberNotify({"Hand " + std::to_string(i), "Scout"});
  taps(named("guild/member"));
  EXPECT_FALSE(shows("Hand 59"));
  for (int i = 0; i < 8; ++i) taps(named("guild/down"), 0.15f);
  // A member's news refreshes the page, which must stay scrolled to the end: the last Hand in
  // sight and Wren, at the top, out of it.
  model.onMemberOnlineNotify("Bo"), frame();
  EXPECT_TRUE(shows("Hand 59"));
  EXPECT_FALSE(shows("Wren"));
}

TEST_P(GuildWindow, TheTalkKeepsItsNewestLines) {
  opens("Wren");
  taps(named("guild/chat"));
  const auto* page = window.child<GGAME::GuildTabChat>("chatPage");
  // Ordinary speech doesn't belong on the guild's page and must add no line.
  model.addGuildMessage({.type = GGAME::MSG_SAY, .content = "Hello"});
  EXPECT_EQ(page->childCount(), 0);
  for (int i = 1; i <= 101; ++i)
    model.addGuildMessage({.type = GGAME::MSG_GUILD, .name = "Bo", .content = std::to_string(i)});
  // Of 101 messages 99 lines remain, and the newest has to be among them.
  EXPECT_EQ(page->childCount(), 99);
  EXPECT_TRUE(shows("(Guild)Bo :101"));
}

}  // namespace
