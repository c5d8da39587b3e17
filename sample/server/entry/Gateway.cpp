/*
 * Answers the game messages of a connection. A login stores the token on the connection, and each
 * later message finds its visit by that token. Messages about roles and entering are handled here;
 * others go to the topics through World::ask, provided that this connection still plays the
 * visit's hero. A refusal other than 0 stops the action but still gets an answer where the client
 * waits for one. The topic in the middle takes care of heroes who leave or lose their connection.
 */
#include "sample/server/entry/Gateway.h"

namespace sample {
namespace {

/// The end of every message that brings the account's heroes.
Message addRoles(Message message, Account& account, const std::string& area) {
  // The count must match the entries that the loop writes, so both go by area alone. Deleted
  // heroes are included, with the day of their deletion.
  message.u8(int(std::ranges::count(account.roles, area, &Hero::area)));
  for (const Hero* role : account.roles) {
    if (role->area != area) continue;
    message.s8(role->name).u16(role->level).u8(role->occupation).u8(role->sex).s8("").s8(role->deleted).s8("");
  }
  return message.s8(account.lastPlayed[area]);
}

Message activation(const Hero& hero) { return Message(ServerMsgId::ActivePlayer).u16(hero.id).u8(0); }

std::string advert(const World& world) { return world.scene().value("advert", ""); }

/// Gives the hero to this client. Another one that plays it is sent away.
void connect(World& world, Connection& client, Hero& hero) {
  if (const auto other = hero.client.lock(); other && other.get() != &client) {
    // Another token means another login, which is told that it was replaced. With the same token
    // it is an old connection of the same login, which is just ended.
    if (other->token != client.token) other->send(Message(ServerMsgId::Rejected).u8(0));
    other->end();
  }
  // Set before enter, whose messages are meant for the new client.
  hero.client = client.handle;
  world.enter(hero);
}

void enterGame(World& world, Connection& client, Visit& visit, const std::string& name, int refusal) {
  Hero* hero = world.find(visit.account, name);
  // A refusal that came in is kept; the hero is checked only when there is none.
  if (!refusal && (!hero || !hero->deleted.empty())) refusal = NoSuchRole;
  if (refusal) return client.send(Message(ServerMsgId::EnterGame).u8(refusal));
  // When the visit changes heroes, the former one leaves, but only if this connection still plays
  // it. Another client may have taken it over.
  if (visit.hero && visit.hero != hero && visit.hero->client.lock() == client.handle) world.leave(*visit.hero);
  visit.hero = hero;
  world.account(visit.account).lastPlayed[visit.area] = name;
  // Goes out before connect, so the client has this answer before the messages about its hero and
  // map.
  client.send(Message(ServerMsgId::EnterGame).u8(Done).s8("").s8(name).u16(hero->id).s16(advert(world)).u8(0));
  connect(world, client, *hero);
  // With an advert, activation waits until the client asks for it with ActiveGame.
  if (advert(world).empty()) client.send(activation(*hero));
}

void createRole(World& world, Connection& client, const Visit& visit, Fields fields, int refusal) {
  const std::string name = fields.s8();
  const int occupation = fields.u8(), sex = fields.u8();
  // With a refusal nothing is created, yet the answer repeats what was asked for.
  const int result = refusal ? refusal : world.createRole(visit, name, occupation, sex);
  client.send(Message(ServerMsgId::RoleCreate).u8(result).s8(name).u8(occupation).u8(sex));
}

/// A client waits for the answer to some requests before it asks anything else: it gets one in any case.
void refuse(Connection& client, const Hero* hero, int id, Fields fields, int refusal) {
  if (id == ClientMsgId::Move) {
    // Sends the cell where the server has the hero, or the null cell when this connection plays
    // none.
    client.send(Message(ServerMsgId::MoveResp).u8(refusal).cell(hero ? hero->cell : Cell::CellNull).u8(0));
  } else if (id == ClientMsgId::Attack) {
    client.send(Message(ServerMsgId::AttackResp).u8(refusal).u16(fields.u16()).u8(0));
  } else if (id == ClientMsgId::Cast) {
    client.send(Message(ServerMsgId::SkillResp).u8(refusal).u16(fields.u16()));
  } else if (id == ClientMsgId::Extended && fields.u16() == ExtRequestId::SendMail) {
    client.send(Message(ServerMsgId::CommonResp));
  }
}

// Decides when a hero may or must leave the world. It remembers when each fighter was last struck,
// which holds up a retreat, and since when each hero has been cut off, which ends its stay.
class Presence : public Topic {
 public:
  explicit Presence(World& world) : Topic(world) {
    on(ClientMsgId::ActiveGame, [](Hero& hero, Fields) { hero.tell(activation(hero)); });
    on(ExtRequestId::Out, &Presence::retreat);
  }

  void hurt(Fighter& victim, Fighter&) override { struckAt_[&victim] = world.now(); }
  void died(Fighter& victim, Fighter&) override { struckAt_.erase(&victim); }

  /// A hero whose connection broke waits a while for it to come back.
  void tick() override {
    for (Hero& hero : world.heroes()) {
      // try_emplace keeps the time of the first tick that found the hero cut off. Found at 1000,
      // it leaves at the first tick from 16000 on; if the client is back before that, the entry is
      // erased and the count starts afresh.
      if (!hero.map || !hero.isCutOff())
        cutOffAt_.erase(hero.id);
      else if (world.now() - cutOffAt_.try_emplace(hero.id, world.now()).first->second >= patience)
        world.leave(hero);
    }
  }

 private:
  static constexpr int patience = 15000, fightLasts = 5000;  // ms

  /// Nobody slips away from an enemy who has just struck.
  void retreat(Hero& hero, Fields) {
    const auto struck = struckAt_.find(&hero);
    // Struck at 1000, a hero is refused up to 5999 and may go at 6000. Only the victim is held,
    // not the one who struck.
    if (struck != struckAt_.end() && world.now() < struck->second + fightLasts) {
      hero.inform("Nobody leaves in the middle of a fight.");
      return hero.tell(Message(ExtNotifyId::Retreat).u8(Refused));
    }
    // Taken before leave, which resets the hero's client; the list of roles still has to be sent
    // to it.
    const auto client = hero.client.lock();
    world.leave(hero);
    if (client) client->send(addRoles(Message(ExtNotifyId::Retreat).u8(Done), world.account(hero.account), hero.area));
  }

  std::map<int, int64_t> cutOffAt_;  // by the hero's id
  std::map<const Fighter*, int64_t> struckAt_;
};

const Topic::Entry<Presence> entry;

}  // namespace

void answerGame(World& world, Connection& client, int id, Fields fields, int refusal) {
  if (id == ClientMsgId::GameLogin || id == ClientMsgId::ReconnectLogin) client.token = fields.s16();
  Visit* visit = world.visit(client.token);
  // A refused reconnect ends the connection here, while a refused GameLogin goes on and is
  // answered with its refusal below.
  if (!visit || (id == ClientMsgId::ReconnectLogin && refusal)) {
    client.send(Message(ServerMsgId::VerifyResult).u8(UnknownAccount));
    return client.end();
  }
  // The three changes of a role differ only in the member function and the id of the answer. The
  // name is read in any case, because the answer repeats it, but a refusal skips the change.
  const auto changeRole = [&](int answer, auto change) {
    const std::string name = fields.s8();
    client.send(Message(answer).u8(refusal ? refusal : (world.*change)(visit->account, name)).s8(name));
  };
  switch (id) {
    case ClientMsgId::GameLogin: {
      const Message answer = Message(ServerMsgId::VerifyResult).u8(refusal);
      return client.send(refusal ? answer : addRoles(answer, world.account(visit->account), visit->area));
    }
    case ClientMsgId::ReconnectLogin:
      if (!visit->hero || !visit->hero->deleted.empty()) return;
      connect(world, client, *visit->hero);
      return client.send(activation(*visit->hero));
    case ClientMsgId::CreateRole:
      return createRole(world, client, *visit, fields, refusal);
    case ClientMsgId::DeleteRole:
      return changeRole(ServerMsgId::RoleDelete, &World::deleteRole);
    case ClientMsgId::RestoreRole:
      return changeRole(ServerMsgId::RoleRestore, &World::restoreRole);
    case ClientMsgId::DeleteRoleReal:
      return changeRole(ServerMsgId::RoleDeleteReal, &World::forgetRole);
    case ClientMsgId::EnterGame:
      return enterGame(world, client, *visit, fields.s8(), refusal);
  }
  // The visit still points to its hero after another client has taken it over. Comparing the
  // connections keeps the old one from acting for that hero.
  Hero* hero = visit->hero && visit->hero->client.lock() == client.handle ? visit->hero : nullptr;
  // ask returns false when no topic handles the id, and that counts as Refused. Requests that a
  // topic did take are answered by the topic.
  if (refusal || !hero || !world.ask(*hero, id, fields)) refuse(client, hero, id, fields, refusal ? refusal : Refused);
}

}  // namespace sample
