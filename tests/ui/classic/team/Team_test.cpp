/*
 * Plays the server's team messages into the model and checks the panel, the chat lines and the
 * requests that follow, by mouse and by touch. Each message brings the whole list of members, so
 * the panel and the chat must work out the difference from the last one. The first name in the
 * list is the leader, and that decides who gets a menu. The last test covers the sliding side
 * panels, which exist by touch.
 */
#include "ui/classic/team/Team.h"

#include "model/ModelManager.h"
#include "support/game/ChatLines.h"
#include "support/game/ClassicStage.h"

using namespace GGAME;
using screen::named;
using testing::ElementsAre, testing::IsEmpty;
namespace Sent = GNET::ExtRequestId;

namespace {

struct ClassicTeam : ClassicBoth {
  // By touch the panel slides out from the side, by mouse it is a window of the desktop. What
  // opening it says or sends is dropped, so that the tests see only their own effects.
  ClassicTeam() {
    byTouch() ? taps(named("side/arrow")) : root().desktop()->getTeam()->show();
    chat.take();
    forgetSent();
  }

  static screen::Target listed(const std::string& name) { return screen::Target(name).in("teamPanel"); }
  void opensMenuOf(const std::string& name) { byTouch() ? taps(listed(name)) : rightClicks(listed(name)); }
  void leads() { model.onTeamNotify(9, 0, {{hero.getName(), 1}, {"Ann", 1}, {"Bo", 0}}); }

  GMODEL::TeamModel& model = *GMODEL::models()->getTeamModel();
  ChatLines chat;
};
FOR_BOTH_CLASSIC(ClassicTeam);

using ClassicSideTabs = ClassicTouch;

}  // namespace

TEST_P(ClassicTeam, ItsRulesChangeOnlyWhileThePlayerIsAlone) {
  taps(named("teamPanel/state_box"));
  EXPECT_EQ(lastSent(Sent::ChangeTeamMode)->readChar8(), 1);
  taps(named("teamPanel/rule"));
  // By mouse the button opens a choice first; by touch the tap alone changes the rule.
  if (!byTouch()) taps("Shared finds");
  EXPECT_EQ(lastSent(Sent::ChangePickMode)->readChar8(), 1);
  EXPECT_FALSE(screen::shows(named("teamPanel/state_open")));

  // The same list comes twice, but each member may be announced only once.
  leads(), leads();
  EXPECT_TRUE(screen::shows(named("teamPanel/state_open")));
  EXPECT_THAT(chat.take(), ElementsAre(hero.getName() + " joined the team", "Ann joined the team", "Bo joined the team",
                                       "[Team is open]"));
  forgetSent();
  taps(named("teamPanel/state_box")), taps(named("teamPanel/rule"));
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(chat.take(),
              ElementsAre("Leave the team to open or close it.", "Leave the team to change who takes the finds."));
}

TEST_P(ClassicTeam, OnlyTheLeaderHasAMenuAndItStaysAboutWhomItWasOpenedOn) {
  leads();
  opensMenuOf(hero.getName());
  EXPECT_FALSE(screen::shows("Remove"));
  opensMenuOf("Ann");
  // Ann moves from second to third place while her menu is open. The request must still name her,
  // not Bo, who now stands in her row.
  model.onTeamNotify(9, 0, {{hero.getName(), 1}, {"Bo", 1}, {"Ann", 0}});
  taps("Remove");
  EXPECT_STREQ(lastSent(Sent::KickFromTeam)->readString8(), "Ann");
  opensMenuOf("Bo");
  taps("Make leader");
  EXPECT_STREQ(lastSent(Sent::ChangeTeamMaster)->readString8(), "Bo");

  // Bo is first now, so the hero no longer leads and gets no "Remove".
  model.onTeamNotify(9, 0, {{"Bo", 1}, {"Ann", 1}, {hero.getName(), 1}});
  opensMenuOf("Ann");
  EXPECT_FALSE(screen::shows("Remove"));
}

TEST_P(ClassicTeam, ThePlayerJoinsLeavesAndIsRemoved) {
  model.onInviteNotify(300, "Ann", 1);
  EXPECT_TRUE(screen::shows("Player Ann invites you to a team with the rule \"Shared finds\". Join?"));
  taps(named("confirm"));
  // 300 does not fit into one byte, so a number cut short would show here.
  EXPECT_EQ(lastSent(Sent::AgreeInvited)->readChar16(), 300);

  TeamMessage::Members crowd;
  // Forty rows are followed by a list of three, and no row of the longer list may remain.
  for (int i = 0; i < 40; ++i) crowd.push_back({"Mate " + std::to_string(i), 1});
  model.onTeamNotify(300, 1, crowd);
  leads();
  EXPECT_FALSE(screen::shows(listed("Mate")));
  taps(named("teamPanel/leave")), taps(named("confirm"));
  EXPECT_THAT(sent(), testing::Contains(Sent::LeaveTeam));
  EXPECT_FALSE(screen::shows(listed("Ann")));
  // Where the button is still there without a team, it must not ask anything.
  if (screen::shows(named("teamPanel/leave"))) taps(named("teamPanel/leave"));
  EXPECT_FALSE(screen::shows(named("confirm")));

  leads();
  model.onKicked();
  EXPECT_TRUE(screen::shows("You were removed from the team."));
  EXPECT_FALSE(screen::shows(listed("Ann")));
}

TEST_F(ClassicSideTabs, OnePanelIsOutAtATimeAndTheArrowRemembersWhich) {
  const auto out = [] {
    return std::string(screen::shows(named("side/teamPanel")) ? "team" : "") +
           (screen::shows(named("side/tasks")) ? "tasks" : "");
  };
  const auto tab = [](const char* text) { return screen::Target(text).in("side"); };
  // After 0.1 seconds the panel is still moving, so the tap on the other tab is ignored.
  taps(tab("Team"), 0.1f);
  taps(tab("Task"));  // while the first slides
  EXPECT_EQ(out(), "team");
  taps(tab("Task"), 0);
  EXPECT_EQ(out(), "tasks");
  // The arrow folds the open panel away, and the next tap brings back the same one, the tasks, not
  // the team that was opened first.
  taps(named("side/arrow"));
  EXPECT_EQ(out(), "");
  taps(named("side/arrow"));
  EXPECT_EQ(out(), "tasks");
}
