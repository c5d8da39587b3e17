/*
 * Tests how teams form, change and end, with two heroes side by side from the start. An invitation
 * carries an id, which the invited hero sends back to agree. What was told stays recorded through
 * a test, so an old invitation can be answered again. Townsfolk follow a team through their
 * errand, which names the leader.
 */
#include "sample/Rules.h"
#include "sample/server/npc/Npcs.h"

using namespace sample;

namespace {

struct TeamRules : Rules {
  int invites(Hero& hero, const std::string& name, int pickMode = 0) {
    return asks(hero, Message(ExtRequestId::CreateTeam).s8(name).u8(pickMode), ExtNotifyId::CreateTeamResp).u8();
  }
  int invitedTo(Hero& hero) { return last(hero, ExtNotifyId::InvitedTeamNotify).u16(); }
  int agrees(Hero& hero) { return agrees(hero, invitedTo(hero)); }
  // The answer has two bytes in front of its result; they are read only to get past them.
  int agrees(Hero& hero, int id) {
    Fields answer = asks(hero, Message(ExtRequestId::AgreeInvited).u16(id), ExtNotifyId::AgreeInvitedResp);
    answer.u16();
    return answer.u8();
  }

  Hero &first = enters(warrior, {32, 19}), &second = enters(mage, {33, 19});
};

}  // namespace

TEST_F(TeamRules, OnlyTheMasterInvitesAndKicksAndAnInvitationCountsOnce) {
  EXPECT_EQ(invites(first, taoist), Offline);
  EXPECT_EQ(invites(first, mage), Done);
  EXPECT_EQ(agrees(second), Done);
  EXPECT_EQ(invites(first, mage), 53);
  EXPECT_EQ(invites(second, "Hazel"), 51);
  world.ask(second, Message(ExtRequestId::KickFromTeam).s8(warrior));
  EXPECT_NE(first.team, 0);

  world.ask(first, Message(ExtRequestId::KickFromTeam).s8(mage));
  EXPECT_EQ(count(second, ExtNotifyId::KickedFromTeamNotify), 1);
  // Two members less one is no team: the master is without one as well.
  EXPECT_EQ(first.team + second.team, 0);
  // Sends the id that was already accepted once.
  EXPECT_EQ(agrees(second), 47);
}

TEST_F(TeamRules, AnAnswerCountsThatCrossesTheNextInvitation) {
  invites(first, mage);
  // Kept before the second invitation, so it is the older id that is answered.
  const int team = invitedTo(second);
  invites(first, mage);
  EXPECT_EQ(agrees(second, team), Done);
}

TEST_F(TeamRules, TownsfolkFollowWhileThePlayerIsThere) {
  invites(first, "Hazel");
  invites(first, "Ember");
  pass(5000);
  EXPECT_EQ(count(first, ExtNotifyId::RefuseTeamResp), 1);
  // A reference, so the check after the player has left reads the present leader.
  const auto& errand = world.topic<Townsfolk>().errandOf(*world.hero("Hazel"));
  EXPECT_EQ(errand.leader, &first);
  world.leave(first);
  pass(100);
  EXPECT_EQ(errand.leader, nullptr);
}

TEST_F(TeamRules, ItsRuleSaysWhoTakesWhatAMemberFinds) {
  const auto& loot = world.topic<Ground>().all();
  for (const bool isShared : {false, true}) {
    invites(first, mage, isShared);
    agrees(second);
    // The gold lies at the second hero's feet whoever found it. In mode 0 the second hears
    // NotYoursYet even for its own find, which falls to the master; in mode 1 neither hears it.
    for (Hero* finder : {&first, &second}) {
      world.topic<Ground>().dropGold(second.place(), 5, finder);
      EXPECT_EQ(picksUp(second, loot.back()) == NotYoursYet, !isShared);
      EXPECT_NE(picksUp(first, loot.back()), NotYoursYet);
    }
    // Ends this team, so the next round can begin one with the other mode.
    world.ask(first, Message(ExtRequestId::LeaveTeam));
  }
}

TEST_F(TeamRules, BigOttoInvitesWhoeverComesUpToHimButNotInASiege) {
  const auto meetsHim = [this](Hero& hero) {
    world.carry(hero, world.hero("Big Otto")->place());
    return count(hero, ExtNotifyId::InvitedTeamNotify);
  };
  EXPECT_EQ(meetsHim(first), 1);
  world.ask(second, Message(ExtRequestId::NPCRequest).u16(world.topic<Npcs>().named("Captain Ren")->id).s8("siege"));
  pass(1000);
  EXPECT_EQ(meetsHim(second), 0);
}
