/*
 * Answers the requests of a gateway connection, chosen by id, from the state that World keeps. The
 * token of request 100 or 105 stays on the connection and leads later requests to their visit,
 * which holds account, area, role and position. An account arrives and gets its roles, may change
 * them and enters the game with one; then the map is described, and moves, attacks and words are
 * answered. When roles are changed, a role enters or the player moves, a refusal also keeps the
 * change from being made.
 */
#include "sample/server/Game.h"

#include <algorithm>

namespace sample {
namespace {

/// The end of every message that brings the account's roles.
Message addRoles(Message message, World& world, const Visit& visit) {
  Account& account = world.account(visit.account);
  const auto here = [&visit](const Role& role) { return role.area == visit.area; };
  // The count stands before the entries, so it must use the same test as the loop: with two roles
  // in this area and one in another it is 2.
  message.u8(int(std::count_if(account.roles.begin(), account.roles.end(), here)));
  for (const Role& role : account.roles) {
    if (!here(role)) continue;
    message.s8(role.name).u16(role.level).u8(role.occupation).u8(role.sex).s8("").s8(role.deleted).s8("");
  }
  message.s8(account.lastPlayed[visit.area]);
  return message;
}

/// The member of the role's things as JSON text.
std::string things(const Role& role, const char* name) {
  engine::Json list;
  // A role without this member is sent as one with an empty list.
  return role.things.Get(name, list) ? list.print() : "[]";
}

// Frames carry no field names, so order and width are the whole format, and even the zeros and
// empty texts have to stay in place. The main values follow from the level alone: at level 10
// attack is 15, health 400 and mana 160.
Message player(const Visit& visit, const Role& role) {
  const int attack = 5 + role.level, health = 100 + 30 * role.level, mana = 60 + 10 * role.level;
  Message message(136);
  message.s8(visit.account).s8(role.name).u8(0).u16(role.level).u8(role.occupation).u8(role.sex);
  message.u64(role.things.value("gold", uint64_t())).u64(role.things.value("gems", uint64_t()));
  message.u32(uint32_t(health)).u32(uint32_t(mana)).u32(0).u32(uint32_t(1000 * role.level));
  message.u32(uint32_t(health)).u32(uint32_t(mana)).u16(0);
  // Half of the attack, rounded down, and all of it: 7 and 15 at level 10.
  for (int pair = 0; pair < 5; ++pair) message.u16(attack / 2).u16(attack);
  message.u16(1000).u16(0);  // what the bag may weigh
  for (auto name : {"bag", "body", "belt", "store", "reserve"}) message.s16(things(role, name));
  for (int unused = 0; unused < 5; ++unused) message.s16("");
  message.s16(things(role, "skills")).s16("[]").s16("[]");
  message.u32(0).u8(0).u8(0).u8(0);                            // effects; modes of attack, team and picking up
  message.s8("").u8(0).u8(0).u8(0).u8(0);                      // guild, hair, fashion, stall cells, no lasting effects
  message.u8(0).u8(0).u8(0).u8(0).u8(1);                       // ranks, no game master, one page in the store
  message.u8(0).u8(0).u8(0).u8(0).u16(0).u16(0).u16(0).u8(0);  // special levels, kills, deaths, battle fashion
  return message;
}

// Describes the role, the map, its people and its monsters, in this order. Sends nothing at all
// when World doesn't find the visit's role.
void enterMap(World& world, Connection& client, const Visit& visit) {
  const Role* role = world.find(visit.account, visit.role);
  if (!role) return;
  const engine::Json map = world.scene().value("map", engine::Json());
  client.send(player(visit, *role));
  client.send(
      Message(138).s8(map.value("file", "")).s8(map.value("name", "")).u16(visit.x).u16(visit.y).u8(visit.direction));
  // People are numbered from 1 in the order of the world's list. speech() takes 1 off again to
  // find them, so both have to change together.
  int id = 0;
  each(map, "npcs", [&](const engine::Json& npc) {
    client.send(Message(191)
                    .u16(++id)
                    .s8(npc.value("name", ""))
                    .s8(npc.value("look", ""))
                    .s8(npc.value("script", ""))
                    .u16(npc.value("x", 0))
                    .u16(npc.value("y", 0)));
  });
  // Monsters start at 1 again, so a number alone doesn't tell a monster from a person.
  id = 0;
  each(map, "monsters", [&](const engine::Json& monster) {
    client.send(Message(170)
                    .u16(++id)
                    .u16(monster.value("kind", 0))
                    .u16(monster.value("x", 0))
                    .u16(monster.value("y", 0))
                    .u8(monster.value("direction", 4))
                    .u32(0)
                    .u8(0)
                    .u32(monster.value("hp", 1u))
                    .s8(""));
  });
  // With an advert this message waits for request 114, which tells that the notice was read.
  if (map.value("advert", "").empty()) client.send(Message(220).u16(visit.id).u8(0));
}

void enterGame(World& world, Connection& client, Visit& visit, const std::string& name) {
  const engine::Json map = world.scene().value("map", engine::Json());
  // Role and position must be set before enterMap(), which reads them from the visit. The name
  // also becomes the area's last played one, which addRoles() puts at the end of its list.
  visit.role = world.account(visit.account).lastPlayed[visit.area] = name;
  visit.x = map.value("x", 0);
  visit.y = map.value("y", 0);
  client.send(Message(135).u8(Done).s8("").s8(name).u16(visit.id).s16(map.value("advert", "")).u8(0));
  enterMap(world, client, visit);
}

/// Creates, deletes, restores or forgets one.
void changeRole(World& world, Connection& client, const Visit& visit, int id, Fields fields, int refusal) {
  // Takes the change as a function, so that with a refusal it isn't called and the roles stay as
  // they were.
  const auto result = [refusal](auto change) { return refusal ? refusal : change(); };
  if (id == 101) {
    // Each read moves on through the frame, so name, occupation and sex have to be taken in just
    // this order.
    Role role{fields.s8(), visit.area, ""};
    role.occupation = fields.u8();
    role.sex = fields.u8();
    const int code = result([&] { return world.createRole(visit.account, role); });
    client.send(Message(132).u8(code).s8(role.name).u8(role.occupation).u8(role.sex));
  } else {
    const std::string name = fields.s8();
    const auto change = id == 102 ? &World::deleteRole : id == 103 ? &World::restoreRole : &World::forgetRole;
    const int code = result([&] { return (world.*change)(visit.account, name); });
    // The answer's id is the request's plus 31, so 102 gives 133 and 103 gives 134; 120 is the
    // exception.
    client.send(Message(id == 120 ? 233 : id + 31).u8(code).s8(name));
  }
}

/// What somebody on the map says to a word of the player: a page for their window. Nothing closes it.
Message speech(const World& world, int answer, Fields fields) {
  const int id = fields.u16();
  engine::Json npcs, npc, page;
  world.scene().value("map", engine::Json()).Get("npcs", npcs);
  npcs.Get(id - 1, npc);
  // A word that this person has no page for is answered with an empty text.
  const bool known = npc.value("says", engine::Json()).Get(fields.s8(), page);
  return Message(254).u16(answer).u16(id).s8(npc.value("name", "")).s16(known ? page.print() : "");
}

// The inner id is read here, and the copy of the fields that is passed on continues right behind
// it. An id that isn't listed gets no answer.
void answerExtended(World& world, Connection& client, const Visit& visit, Fields fields) {
  switch (fields.u16()) {
    case 34:
      client.send(speech(world, 10036, fields));
      break;
    case 35:  // with what the player typed behind the word
      // speech() reads the number and the word; the typed text behind them stays unread.
      client.send(speech(world, 10037, fields));
      break;
    case 49:  // mail, which nobody carries yet
      client.send(Message(252));
      break;
    case 85:  // leave the map
      client.send(addRoles(Message(254).u16(10122).u8(Done), world, visit));
      break;
  }
}

}  // namespace

// Sets the world's time and touches no connection.
void tickGame(World& world, std::list<Connection>& /*clients*/, int64_t now) { world.setNow(now); }

void answerGame(World& world, Connection& client, int id, Fields fields, int refusal) {
  // These two requests bring the token. It is kept on the connection, so that the lookup below
  // also works for the requests that follow.
  if (id == 100 || id == 105) client.token = fields.s16();
  Visit* visit = world.visit(client.token);
  if (!visit) {
    client.send(Message(131).u8(UnknownAccount));
    // The connection closes after the message above has left, not before.
    return client.end();
  }
  switch (id) {
    case 100:  // the account arrives
      client.send(refusal ? Message(131).u8(refusal) : addRoles(Message(131).u8(Done), world, *visit));
      break;
    case 105:  // it comes back after its connection broke
      enterMap(world, client, *visit);
      break;
    case 101:
    case 102:
    case 103:
    case 120:
      changeRole(world, client, *visit, id, fields, refusal);
      break;
    case 104: {
      const std::string name = fields.s8();
      const Role* role = world.find(visit->account, name);
      // A refusal that was passed in wins over this one. A role marked as deleted can't enter,
      // though World still finds it.
      if (!refusal && (!role || !role->deleted.empty())) refusal = NoSuchRole;
      if (refusal)
        client.send(Message(135).u8(refusal));
      else
        enterGame(world, client, *visit, name);
      break;
    }
    case 106: {  // move
      const int x = fields.u16(), y = fields.u16();
      // A refused move leaves the visit alone, and the answer brings the old place: a step from
      // 10, 20 to 11, 20 that is refused is answered with 10, 20.
      if (!refusal) visit->x = x, visit->y = y;
      client.send(Message(145).u8(refusal).u16(visit->x).u16(visit->y).u8(0));
      break;
    }
    case 107:  // attack
      // Sends back the result and the request's first number; the world doesn't change.
      client.send(Message(155).u8(refusal).u16(fields.u16()).u8(0));
      break;
    case 108:  // cast
      client.send(Message(157).u8(refusal).u16(fields.u16()));
      break;
    case 114:  // the notice in front of the game was read
      client.send(Message(220).u16(visit->id).u8(0));
      break;
    case 130:
      answerExtended(world, client, *visit, fields);
      break;
  }
}

}  // namespace sample
