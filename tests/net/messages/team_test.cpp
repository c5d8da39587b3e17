/*
 * Sends team messages through the network layer into the team model and checks the chat lines, the
 * view, the dialogs and the requests that follow. The Team fixture hooks its View into the model
 * and empties the chat first, so that each test sees only its own lines. consistsOf plays the
 * server's list of members, from which the model works out who came, left or changed state by
 * comparing it with the list before. Taking the chat lines also removes them, so each expectation
 * covers only what happened since the last one.
 */
#include "model/ModelManager.h"
#include "model/team/TeamModel.h"
#include "net/Hearing.h"
#include "support/game/ChatLines.h"
#include "support/game/SaidDialogs.h"

using GGAME::TeamMember;
using testing::IsEmpty;
namespace Sent = GNET::ExtRequestId;

namespace {

struct TeamLines : ChatLines {
  /// Without the remarks on whether the team is open.
  std::vector<std::string> take() {
    // The base must be named here, or the method would call itself without end.
    auto lines = ChatLines::take();
    std::erase_if(lines, [](const std::string& line) { return line.starts_with("["); });
    return lines;
  }
};

struct View : GMODEL::TeamNotify {
  // The leader and the others go into one list, leader first, so a test checks rank and order
  // together.
  void updateDisplay(const TeamMember& master, const std::vector<TeamMember>& others) override {
    listed = {master.name};
    for (const TeamMember& member : others) listed.push_back(member.name);
  }
  void clear() override { listed.clear(); }
  void updatePickMode(const std::string& text) override { rule = text; }
  void updateTeamMode(bool isOpen) override { open = isOpen; }
  void openTeamView() override {}

  std::vector<std::string> listed;
  std::string rule;
  bool open = false;
};

struct Team : Hearing, SaidDialogs {
  Team() {
    model.notify = &view;
    chat.take();
  }

  // The first member is the leader, and a state of 0 means offline. The byte after the id is the
  // rule for finds, here always 1. An id of 0 tells that the player is in no team.
  void consistsOf(const std::vector<TeamMember>& members, int id = 9) {
    Message list(Server::TeamNotify);
    list.u16(id).u8(1).u8(int(members.size()));
    for (const auto& [name, state] : members) list.s8(name).u8(state);
    hear(list);
  }

  GMODEL::TeamModel& model = *GMODEL::models()->getTeamModel();
  TeamLines chat;
  View view;
};

}  // namespace

TEST_F(Team, EachChangeIsALineOfTheChat) {
  consistsOf({{"Ann", 1}, {"Bo", 1}});
  EXPECT_THAT(chat.take(), ElementsAre("Ann joined the team", "Bo joined the team"));
  consistsOf({{"Ann", 1}, {"Bo", 0}, {"Cy", 1}});
  // New members are told before changes of state, though Bo stands before Cy in the message. The
  // view moves Bo to the end because he is offline.
  EXPECT_THAT(chat.take(), ElementsAre("Cy joined the team", "Your mate Bo went offline"));
  EXPECT_THAT(view.listed, ElementsAre("Ann", "Cy", "Bo"));
  // Ann is missing and Cy stands first, so one list brings three lines: the new leader, the one
  // who left and the one who is back.
  consistsOf({{"Cy", 1}, {"Bo", 1}});
  EXPECT_THAT(chat.take(), ElementsAre("The team is now led by Cy", "Ann quit the team", "Your mate Bo is back"));
  EXPECT_TRUE(model.isTeamMates("Bo"));
  // With id 0 the names in the list no longer make a team: the view is emptied, and Cy isn't a
  // mate although the message names him.
  consistsOf({{"Cy", 1}}, 0);
  EXPECT_THAT(chat.take(), ElementsAre("Bo quit the team"));
  EXPECT_THAT(view.listed, IsEmpty());
  EXPECT_FALSE(model.isTeamMates("Cy"));
}

TEST_F(Team, ItsRulesHoldUntilThePlayerIsOutOfIt) {
  hear(extended(Notify::ChangeTeamModeResp).u8(0));
  // This 0 is replaced by the rule 1 that the team's own list brings. The same answer heard again
  // within the team must not undo that.
  hear(extended(Notify::ChangePickModeResp).u8(0));
  consistsOf({{"Ann", 1}, {"Bo", 1}});
  EXPECT_TRUE(view.open);
  EXPECT_EQ(view.rule, "Shared finds");
  forgetSent();
  model.changeOpenState();
  model.changePickMode(0);  // the list of rules may have been open
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_THAT(chat.take(), testing::Contains("Leave the team to change who takes the finds."));
  hear(extended(Notify::ChangePickModeResp).u8(0));  // asked for before the team
  EXPECT_EQ(view.rule, "Shared finds");

  // A cut notice must not cost the player the team, which is why the id is checked before the
  // whole one is heard.
  hearCut(extended(Notify::KickedFromTeamNotify).u16(9));
  EXPECT_EQ(model.teamId(), 9);
  hear(extended(Notify::KickedFromTeamNotify).u16(9));
  EXPECT_EQ(said, "You were removed from the team.");
  EXPECT_FALSE(view.open);
  EXPECT_EQ(view.rule, "Leader's finds");
  // Within the team this sent nothing. Once the player is out, the request goes through again.
  model.changeOpenState();
  EXPECT_EQ(lastSent(Sent::ChangeTeamMode)->readChar8(), 1);
}

TEST_F(Team, AnInvitationIsAcceptedOrRefused) {
  // The team id 300 doesn't fit into one byte, so both answers must carry it as 16 bits. The last
  // byte is the rule that the question puts into words.
  hear(extended(Notify::InvitedTeamNotify).u16(300).s8("Ann").u8(1));
  EXPECT_EQ(said, "Player Ann invites you to a team with the rule \"Shared finds\". Join?");
  yes();
  EXPECT_EQ(lastSent(Sent::AgreeInvited)->readChar16(), 300);
  no();
  const auto refusal = lastSent(Sent::RefuseTeam);
  EXPECT_EQ(refusal->readChar16(), 300);
  EXPECT_STREQ(refusal->readString8(), "Ann");
}

TEST_F(Team, TheAnswersToAnInvitationAreTold) {
  // Result 0 and one of the other three lead to a chat line, the remaining two to none. The last
  // two lines come from the messages below.
  for (int result : {0, 50, 52, 55}) hear(extended(Notify::CreateTeamResp).u8(result).s8("Bo"));
  hear(extended(Notify::RefuseTeamResp).u16(9).s8("Bo"));
  hear(extended(Notify::AgreeInvitedResp).u16(9).u8(47));
  EXPECT_THAT(chat.take(), ElementsAre("The invitation is on its way.", "The team is full.",
                                       "Bo does not want to join the team.", "This team is gone."));
}

TEST_F(Team, WhoIsRemovedHasNoTeamEvenWithoutAView) {
  consistsOf({{"Ann", 1}, {"Bo", 1}});
  // The model has to forget its team even when there is no view to tell about it.
  model.notify = nullptr;
  hear(extended(Notify::KickedFromTeamNotify).u16(9));
  EXPECT_EQ(model.teamId(), 0);
}

TEST_F(Team, AListThatWasUnderWayIsForgottenOnceThePlayerHasLeft) {
  consistsOf({{"Ann", 1}, {"Bo", 1}});
  model.leaveTeam();
  yes();
  // This list was sent before the server dealt with the request to leave. The answer that follows
  // must still clear the team it describes.
  consistsOf({{"Ann", 1}, {"Bo", 1}, {"Cy", 1}});
  hear(extended(Notify::LeaveTeamResp));
  EXPECT_EQ(model.teamId(), 0);
  EXPECT_THAT(view.listed, IsEmpty());
}

TEST_F(Team, OnlyALivingPlayerUnderTheMouseIsInvited) {
  hear(extended(Notify::ChangePickModeResp).u8(1));
  auto* other = addPlayer(7, {22, 20}, "Bo");
  forgetSent();
  // First a monster and then a dead player is under the mouse, and neither may be invited. Only
  // when the same player lives again does a request go out.
  hub.setHoverRole(addMonster(8, {23, 20}));
  model.fastCreateTeam();
  hub.setHoverRole(other);
  other->dead = true;
  model.fastCreateTeam();
  EXPECT_THAT(sent(), testing::Not(testing::Contains(Sent::CreateTeam)));
  other->dead = false;
  model.fastCreateTeam();
  const auto request = lastSent(Sent::CreateTeam);
  EXPECT_STREQ(request->readString8(), "Bo");
  // The request carries the rule that was set by the answer at the start.
  EXPECT_EQ(request->readChar8(), 1);
}
