// Teams. Townsfolk accept an invitation and follow, unless their entry says "loner"; one that "invites" asks whoever
// comes up to it.
#include "sample/server/World.h"
#include "sample/server/goods/Ground.h"
#include "sample/server/town/Townsfolk.h"

namespace sample {
namespace {

// The master counts as one of them.
constexpr size_t mostMembers = 11;
constexpr int asksAgainAfter = 120'000;  // ms
// The codes that aren't written out follow on: Full is 50, NotMaster 51 and InOtherTeam 54.
enum TeamResult { NoSuchTeam = 47, Closed = 49, Full, NotMaster, InThisTeam = 53, InOtherTeam };

// A hero's team is 0 or the id of an entry in teams_ that has the hero among its members. Many
// lookups use at() and rely on this, so both sides must change together, as they do in agree() and
// remove(). A team comes into being only when the first guest agrees; until then its id is only in
// the invitation.
class Teams : public Topic {
 public:
  explicit Teams(World& world) : Topic(world) {
    on(ExtRequestId::ChangeTeamMode, [](Hero& hero, Fields fields) {
      hero.tell(Message(ExtNotifyId::ChangeTeamModeResp).u8(hero.teamMode = fields.u8() != 0));
    });
    on(ExtRequestId::ChangePickMode, [](Hero& hero, Fields fields) {
      hero.tell(Message(ExtNotifyId::ChangePickModeResp).u8(hero.pickMode = fields.u8() != 0));
    });
    on(ExtRequestId::CreateTeam, &Teams::invite);
    on(ExtRequestId::AgreeInvited, &Teams::agree);
    on(ExtRequestId::RefuseTeam, &Teams::refuse);
    on(ExtRequestId::KickFromTeam, &Teams::kick);
    on(ExtRequestId::ChangeTeamMaster, &Teams::raise);
    on(ExtRequestId::LeaveTeam, [this](Hero& hero, Fields) {
      hero.tell(Message(ExtNotifyId::LeaveTeamResp));
      if (hero.team) remove(hero);
    });
    // Townsfolk answer with the request that a client would send, so the same checks apply to
    // them. The first field of the notice is the team's id, which the answer repeats.
    onTownsfolkHear(ExtNotifyId::InvitedTeamNotify, [&world](Hero& hero, Fields fields) {
      Message answer(hero.description.value("loner", false) ? ExtRequestId::RefuseTeam : ExtRequestId::AgreeInvited);
      world.ask(hero, answer.u16(fields.u16()));
    });
  }

  void start() override { world.topic<Ground>().mayTake = std::bind_front(&Teams::mayTake, this); }
  void entered(Hero& hero) override {
    report(hero.team);
    if (!hero.team && everListed_.contains(&hero))  // it may not have heard of the end
      hero.tell(Message(ServerMsgId::TeamNotify).u16(0).u8(0).u8(0));
  }
  // Leaving the world doesn't end membership. The list goes out later because the hero is still on
  // its map here and would be shown as present. By then the team may have ended, which report()
  // allows for.
  void left(Hero& hero) override {
    if (!hero.team) return;
    tellMates(hero, false);
    world.after(0, [this, id = hero.team] { report(id); });  // when it is gone
  }
  void moved(Hero& hero) override {
    if (hero.team) return tellMates(hero, true);
    // A hero not asked before reads 0 here and can be asked at once. If asked at 50,000 ms, it is
    // left in peace until 170,000 ms.
    if (hero.isTownsman() || !hero.teamMode || world.now() < askedUntil_[&hero]) return;
    for (Hero& other : world.heroes()) {
      const bool isAtWar = other.attackMode != AttackMode::Peace;
      if (other.team || isAtWar || !other.isNear(hero, 1) || !other.description.value("invites", false)) continue;
      askedUntil_[&hero] = world.now() + asksAgainAfter;
      world.ask(other, Message(ExtRequestId::CreateTeam).s8(hero.name).u8(1));
    }
  }

 private:
  struct Team {
    int pickMode;                // whose its finds are: 0 the master's, 1 everybody's
    std::vector<Hero*> members;  // the master first
  };
  // The id may belong to a team that doesn't exist yet. The pick mode matters only if agreeing
  // creates that team.
  struct Invitation {
    Hero* from;
    int teamId, pickMode;
  };

  bool leads(const Hero& hero) const { return hero.team && teams_.at(hero.team).members[0] == &hero; }

  // Outside the owner's team only the owner may take a find. Within it, pick mode 0 leaves
  // everything to the master, so even the member who owns the find can't take it.
  bool mayTake(const Hero& taker, const Hero& owner) const {
    if (!owner.team || taker.team != owner.team) return &taker == &owner;
    return teams_.at(owner.team).pickMode || leads(taker);
  }

  // Asked when the invitation is sent and again when it is accepted, as either side may have
  // changed in between.
  int mayInvite(const Hero& master, const Hero* guest) const {
    if (!guest) return Offline;
    if (master.team && !leads(master)) return NotMaster;
    // Two heroes without a team both have 0, which must not pass for the same team.
    if (guest == &master || (guest->team && guest->team == master.team)) return InThisTeam;
    if (guest->team) return InOtherTeam;
    if (!guest->teamMode) return Closed;
    return master.team && teams_.at(master.team).members.size() >= mostMembers ? int(Full) : Done;
  }

  void invite(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    // A team that exists keeps its own pick mode; the one in the request counts only for a new
    // team.
    const int pickMode = hero.team ? teams_.at(hero.team).pickMode : fields.u8();
    Hero* guest = world.present(name);
    const int result = mayInvite(hero, guest);
    hero.tell(Message(ExtNotifyId::CreateTeamResp).u8(result).s8(name));
    if (result != Done) return;
    const int teamId = hero.team ? hero.team : newTeamFor(hero, *guest);
    // There is one invitation per guest: a new one replaces the last, whose id then no longer
    // works unless it is the same.
    invitations_[guest] = {&hero, teamId, pickMode};
    guest->tell(Message(ExtNotifyId::InvitedTeamNotify).u16(teamId).s8(hero.name).u8(pickMode));
  }

  /// The same one again for the same guest: the answer to the last invitation may be on its way.
  int newTeamFor(const Hero& master, const Hero& guest) {
    // If a master invites a guest with id 7 and asks again before the answer, the id is 7 again,
    // and a late "yes" to the first still fits. Once a team has 7, a new id is drawn.
    const auto asked = invitations_.find(&guest);
    const bool isAgain = asked != invitations_.end() && asked->second.from == &master;
    return isAgain && !teams_.contains(asked->second.teamId) ? asked->second.teamId : unusedId();
  }

  int unusedId() {
    // Ids go from 1 to 65535 to fit the u16 they are sent in. After 65535 comes 65535 % 65535 + 1
    // = 1, so 0 stays free to mean no team.
    do lastId_ = lastId_ % UINT16_MAX + 1;
    while (teams_.contains(lastId_));
    return lastId_;
  }

  /// It can be answered once.
  std::optional<Invitation> takeInvitation(const Hero& guest, int teamId) {
    const auto found = invitations_.find(&guest);
    // An answer with another id leaves the invitation standing.
    if (found == invitations_.end() || found->second.teamId != teamId) return {};
    return invitations_.extract(found).mapped();
  }

  void agree(Hero& hero, Fields fields) {
    const int teamId = fields.u16();
    const auto invitation = takeInvitation(hero, teamId);
    // The master must still be on a map. Without a team, the master also needs the promised id to
    // be free, since an id isn't reserved while an invitation waits and another team may have
    // taken it.
    const bool stands = invitation && invitation->from->map && (invitation->from->team || !teams_.contains(teamId));
    const int result = stands ? mayInvite(*invitation->from, &hero) : NoSuchTeam;
    hero.tell(Message(ExtNotifyId::AgreeInvitedResp).u16(teamId).u8(result));
    if (result != Done) return;
    Hero& master = *invitation->from;
    if (!master.team) teams_[master.team = teamId] = {invitation->pickMode, {&master}};
    // The guest joins the team the master has now, not always the one promised: if two guests were
    // asked with ids 5 and 6 and the first agrees, the second joins team 5 as well.
    teams_.at(hero.team = master.team).members.push_back(&hero);
    report(hero.team);
  }

  void refuse(Hero& hero, Fields fields) {
    if (const auto invitation = takeInvitation(hero, fields.u16()))
      invitation->from->tell(Message(ExtNotifyId::RefuseTeamResp).u16(invitation->teamId).s8(hero.name));
  }

  // Null unless the hero leads and the name is another member of the team. Members who are away
  // count too, so they can be kicked or raised.
  Hero* follower(const Hero& master, const std::string& name) {
    Hero* member = world.hero(name);
    return leads(master) && member && member != &master && member->team == master.team ? member : nullptr;
  }

  void kick(Hero& hero, Fields fields) {
    Hero* member = follower(hero, fields.s8());
    hero.tell(Message(ExtNotifyId::KickFromTeamResp));
    if (!member) return;
    // The id is read before remove(), which may end the team and set the master's to 0.
    member->tell(Message(ExtNotifyId::KickedFromTeamNotify).u16(hero.team));
    remove(*member);
  }

  void raise(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    Hero* member = follower(hero, name);
    hero.tell(Message(ExtNotifyId::ChangeTeamMasterResp).s8(name).u8(member ? int(Done) : NotMaster));
    if (!member) return;
    auto& members = teams_.at(hero.team).members;
    // Being first is what makes a master. Raising C in A, B, C gives C, B, A.
    std::iter_swap(members.begin(), std::ranges::find(members, member));
    report(hero.team);
  }

  /// A team ends when it is down to one, or to townsfolk.
  void remove(Hero& hero) {
    // Kept because release() clears the hero's own. If the master goes and the team lasts, whoever
    // is now first in the list leads it.
    const int id = hero.team;
    auto& members = teams_.at(id).members;
    std::erase(members, &hero);
    release(hero);
    if (members.size() >= 2 && !std::ranges::all_of(members, &Hero::isTownsman)) return report(id);
    for (Hero* member : members) {
      // Before being let go, each one left gets a list under id 0 with nobody but itself.
      member->tell(Message(ServerMsgId::TeamNotify).u16(0).u8(0).u8(1).s8(member->name).u8(1));
      release(*member);
    }
    teams_.erase(id);
  }

  void release(Hero& hero) {
    hero.team = 0;
    // Dismissing drops the leader from the errand, so that one of the townsfolk goes back to its
    // own place instead of following on.
    if (hero.isTownsman()) world.topic<Townsfolk>().dismiss(hero);
  }

  /// Tells all members who they are, and sets the townsfolk among them on the heels of a player.
  void report(int id) {
    if (!teams_.contains(id)) return;
    const auto& [pickMode, members] = teams_.at(id);
    Message list(ServerMsgId::TeamNotify);
    list.u16(id).u8(pickMode).u8(int(members.size()));
    for (const Hero* member : members) list.s8(member->name).u8(member->map != nullptr);
    // The first player who is on a map, not always the master. When there is none, the townsfolk
    // have no leader and keep to their own places.
    const auto player =
        std::ranges::find_if(members, [](Hero* member) { return member->map && !member->isTownsman(); });
    for (Hero* member : members) {
      member->tell(list);
      everListed_.insert(member);
      if (!member->isTownsman()) continue;
      auto& errand = world.topic<Townsfolk>().errandOf(*member);
      errand.leader = player == members.end() ? nullptr : *player;
    }
    for (const Hero* member : members) tellMates(*member, member->map);
  }

  /// For their maps.
  void tellMates(const Hero& hero, bool isHere) const {
    // Mates on another map are told the same as when the hero has left. The hero must be in a
    // team.
    for (Hero* mate : teams_.at(hero.team).members) {
      if (mate == &hero) continue;
      if (isHere && mate->map == hero.map)
        mate->tell(Message(ServerMsgId::TeamMatesNotify).u16(hero.id).s8(hero.name).cell(hero.cell));
      else
        mate->tell(Message(ServerMsgId::TeamMatesOffline).u16(hero.id).s8(hero.name));
    }
  }

  std::map<int, Team> teams_;
  std::map<const Hero*, Invitation> invitations_;  // by the guest
  std::map<const Hero*, int64_t> askedUntil_;
  std::set<const Hero*> everListed_;
  int lastId_ = 0;
};

const Topic::Entry<Teams> entry;

}  // namespace
}  // namespace sample
