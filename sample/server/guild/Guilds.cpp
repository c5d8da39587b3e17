/*
 * Keeps the list of guilds and answers requests to found, join and leave them or to see who is in
 * them. Membership is decided by the members of each Guild alone; the guild's name and enemies in
 * a Hero are copies, which dress() renews after every change here. Most handlers work out a
 * result, send it to the asker, and only on Done change the guild and tell its members. An
 * invitation is kept from invite() until join() or reject() uses it up. Applications, titles and
 * voices are handled by other topics, which reach the same guilds through this one.
 */
#include "sample/server/guild/Guilds.h"

#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

const Topic::Entry<Guilds> entry;

// The count goes ahead as a u8, which has room for 255 names.
void addNames(Message& message, const auto& names) {
  message.u8(int(names.size()));
  for (const std::string& name : names) message.s8(name);
}

}  // namespace

Guild::Member* Guild::member(const std::string& who) {
  const auto found = std::ranges::find(members, who, &Member::name);
  return found == members.end() ? nullptr : &*found;
}

std::vector<std::string> Guild::masters() const {
  std::vector<std::string> names;
  for (const Member& one : members)
    if (one.title == masterTitle) names.push_back(one.name);
  return names;
}

// True also for the two titles that are never in the titles list, so "Leader" and "" can be
// neither added to it nor taken as a new name.
bool Guild::hasTitle(const std::string& title) const {
  return title == masterTitle || title == plainTitle || std::ranges::count(titles, title);
}

Guilds::Guilds(World& world) : Topic(world), data_(readData("world/guilds.json")) {
  each(data_, "guilds", [this](const engine::Json& description) {
    // The two values fill name and notice by position, so these must stay the first fields of
    // Guild.
    Guild& guild = guilds_.emplace_back(description.value("name", ""), description.value("notice", ""));
    const engine::Json members = description.value("members", engine::Json());
    // Members are grouped by title in the data. {"Leader": ["A"], "Guard": ["B"]} gives the
    // members A and B, but only "Guard" enters the list of own titles.
    for (const std::string& title : members.keys()) {
      if (!guild.hasTitle(title)) guild.titles.push_back(title);
      for (const std::string& name : textsOf(members, title.c_str())) guild.members.push_back({name, title});
    }
    for (const std::string& ally : textsOf(description, "allies")) guild.allies.insert(ally);
  });

  on(ExtRequestId::CreateGuild, [this](Hero& hero, Fields fields) { found(hero, fields.s8()); });
  on(ExtRequestId::GetGuildBasicInfo, &Guilds::tellInfo);
  on(ExtRequestId::GetGuildMembers, &Guilds::tellMembers);
  on(ExtRequestId::GuildInvite, &Guilds::invite);
  on(ExtRequestId::GuildJoin, &Guilds::join);
  on(ExtRequestId::GuildReject, &Guilds::reject);
  on(ExtRequestId::GuildLeave, &Guilds::leave);
  on(ExtRequestId::GuildKick, &Guilds::kick);
  // A townsman accepts every invitation, by the same request that a player's client would send.
  // The first text of the notification is the guild's name, which is what join() expects.
  onTownsfolkHear(ExtNotifyId::GuildInviteNotify, [&world](Hero& hero, Fields fields) {
    world.ask(hero, Message(ExtRequestId::GuildJoin).s8(fields.s8()));
  });
}

void Guilds::start() {
  for (const Guild& guild : guilds_)
    for (const Guild::Member& member : guild.members) dress(member.name);

  Npcs& npcs = world.topic<Npcs>();
  npcs.add(data_.value("clerk", engine::Json()));
  npcs.onChoice("foundGuild", [this](Hero& hero, Npc&, const std::string& typed) {
    // The comparison counts as 0 or 1 characters to skip: "#Owls" and "Owls" both give "Owls", and
    // an empty text stays empty.
    const std::string name = typed.substr(typed.starts_with('#'));  // which marks the texts of a page's fields
    return found(hero, name) == Done ? "founded" : "refused";
  });
}

// The guilds are in a std::list, so the pointer returned here stays good when found() adds another
// guild.
Guild* Guilds::named(const std::string& name) {
  const auto found = std::ranges::find(guilds_, name, &Guild::name);
  return found == guilds_.end() ? nullptr : &*found;
}

// Searches all guilds and returns the first that has the member. Nobody should be in two, so
// callers of admit() ask here first.
Guild* Guilds::of(const std::string& member) {
  const auto found = std::ranges::find_if(guilds_, [&](Guild& guild) { return guild.member(member); });
  return found == guilds_.end() ? nullptr : &*found;
}

// A guild may have several leaders; this holds for each of them. Null means no guild or a lesser
// title.
Guild* Guilds::ledBy(const Hero& hero) {
  Guild* guild = of(hero.name);
  return guild && guild->member(hero.name)->title == Guild::masterTitle ? guild : nullptr;
}

std::vector<Hero*> Guilds::present(const Guild& guild) {
  std::vector<Hero*> heroes;
  for (const Guild::Member& member : guild.members)
    if (Hero* hero = world.present(member.name)) heroes.push_back(hero);
  return heroes;
}

void Guilds::tell(const Guild& guild, const Message& message) {
  for (Hero* hero : present(guild)) hero->tell(message);
}

void Guilds::entered(Hero& hero) {
  if (Guild* guild = of(hero.name)) tell(*guild, Message(ExtNotifyId::GuildMemberOnlineNotify).s8(hero.name));
}

void Guilds::left(Hero& hero) {
  if (Guild* guild = of(hero.name)) tell(*guild, Message(ExtNotifyId::GuildMemberOfflineNotify).s8(hero.name));
}

// Call this after the members have changed, since it looks the guild up anew. Names without a hero
// are skipped. The enemies are copied even if the guild is the same, which Siege uses to undo its
// own choice of enemies.
void Guilds::dress(const std::string& name) {
  Hero* hero = world.hero(name);
  if (!hero) return;
  const Guild* guild = of(name);
  hero->enemyGuilds = guild ? guild->enemies : std::set<std::string>();
  const std::string before = std::exchange(hero->guild, guild ? guild->name : "");
  // Watchers hear only of a real change, and only about a hero who is on a map.
  if (hero->map && before != hero->guild)
    hero->tellWatchers(Message(ServerMsgId::PlayerChangeGuild).u16(hero->id).s8(hero->guild));
}

int Guilds::found(Hero& hero, const std::string& name) {
  // The first reason that applies is the answer: having a guild comes before a taken name, and
  // that before an empty one.
  const int result = of(hero.name) ? +HasGuild : named(name) ? +GuildNameTaken : name.empty() ? +Refused : +Done;
  if (result == Done) {
    Guild& guild = guilds_.emplace_back(name);
    guild.members.push_back({hero.name, Guild::masterTitle});
    // The founder is a member by now, so of() also keeps the founder from being listed as a seeker
    // of the new guild.
    each(data_, "seekers", [&](const engine::Json& seeker) {
      if (!of(seeker.value("name", "")))
        guild.applicants.push_back({seeker.value("name", ""), seeker.value("occupation", 1), seeker.value("level", 1)});
    });
    dress(hero.name);
  }
  hero.tell(Message(ExtNotifyId::GuildCreateResp).s8(name).u8(result));
  // Asked for on the founder's behalf, so that the applicants just added are shown at once.
  if (result == Done) world.ask(hero, Message(ExtRequestId::GuildEvent));
  return result;
}

// The name must belong to nobody's guild yet, as this is not checked here. It must not refer to an
// entry of an applicants list either, because those entries are erased before the name is used
// again.
void Guilds::admit(Guild& guild, const std::string& name) {
  guild.members.push_back({name, Guild::plainTitle});
  // Joining one guild withdraws the requests to all others.
  for (Guild& any : guilds_) std::erase_if(any.applicants, [&](const auto& one) { return one.name == name; });
  dress(name);
  Hero* hero = world.present(name);
  if (hero) hero->tell(Message(ExtNotifyId::GuildJoinResp).s8(guild.name).u8(Done));
  tell(guild, Message(ExtNotifyId::GuildAddMemberNotify).s8(name).s8(Guild::plainTitle).u8(hero != nullptr));
}

// The name must not refer to the member's own entry, which is erased first. That has to happen
// before dress(), or the hero would keep the guild's name. The one who goes is no longer among
// those told.
void Guilds::release(Guild& guild, const std::string& name) {
  std::erase_if(guild.members, [&](const Guild::Member& member) { return member.name == name; });
  dress(name);
  tell(guild, Message(ExtNotifyId::GuildLeaveNotify).s8(name));
}

void Guilds::tellInfo(Hero& hero, Fields) {
  // Stands in for the guild of a hero without one, so that the answer has the same fields, with
  // empty texts and lists.
  static const Guild none;
  const Guild& guild = of(hero.name) ? *of(hero.name) : none;
  Message info(ExtNotifyId::GuildBasicInfoResp);
  info.u8(&guild == &none ? +NoGuild : +Done).s8(guild.name).s8("").s8("").s16(guild.notice);
  addNames(info, guild.masters());
  addNames(info, guild.allies);
  addNames(info, guild.enemies);
  hero.tell(info);
}

/// Members called "@" stand for the titles: so they keep their order, and those that nobody holds are shown too.
void Guilds::tellMembers(Hero& hero, Fields) {
  const Guild* guild = of(hero.name);
  Message list(ExtNotifyId::GuildMembersResp);
  if (!guild) return hero.tell(list.u8(NoGuild));
  // The 1 is the plain title. With 2 own titles and 5 members, 8 entries follow, each a name, a
  // title and whether it is online.
  list.u8(Done).u16(int(guild->titles.size() + 1 + guild->members.size()));
  for (const std::string& title : guild->titles) list.s8("@").s8(title).u8(false);
  list.s8("@").s8(Guild::plainTitle).u8(false);
  for (const auto& [name, title] : guild->members) list.s8(name).s8(title).u8(world.present(name) != nullptr);
  hero.tell(list);
}

// Every member may invite, not just a leader. An absent guest gives Offline, even one who has a
// guild.
void Guilds::invite(Hero& hero, Fields fields) {
  const std::string name = fields.s8();
  const Guild* guild = of(hero.name);
  Hero* guest = world.present(name);
  const int result = !guild ? +NoGuild : !guest ? +Offline : of(name) ? +HasGuild : +Done;
  hero.tell(Message(ExtNotifyId::GuildInviteResp).s8(name).u8(result));
  if (result != Done) return;
  // Must come before the guest is told, as a townsman answers with a request to join that needs
  // this entry. Repeated invitations make just one entry.
  invitations_.emplace(name, guild->name);
  guest->tell(Message(ExtNotifyId::GuildInviteNotify).s8(guild->name).s8(hero.name));
}

void Guilds::join(Hero& hero, Fields fields) {
  const std::string name = fields.s8();
  // The invitation is used up even if the answer is HasGuild.
  const int result = !invitations_.erase({hero.name, name}) ? +NoSuchGuild : of(hero.name) ? +HasGuild : +Done;
  // named() is not tested for null: the invitation holds the name of a guild that existed, and
  // would no longer match if guilds could be renamed or removed. admit() sends the answer here.
  if (result == Done) return admit(*named(name), hero.name);
  hero.tell(Message(ExtNotifyId::GuildJoinResp).s8(name).u8(result));
}

void Guilds::reject(Hero& hero, Fields fields) {
  const std::string guild = fields.s8();
  Hero* inviter = world.present(fields.s8());
  // The erasing stands first so that the invitation goes even when the inviter is offline.
  if (invitations_.erase({hero.name, guild}) && inviter)
    inviter->tell(Message(ExtNotifyId::GuildRejectNotify).s8(guild).s8(hero.name));
}

void Guilds::leave(Hero& hero, Fields) {
  Guild* guild = of(hero.name);
  const int result = !guild ? +NoGuild : ledBy(hero) ? +Refused : +Done;
  // Answered before release(), which empties hero.guild.
  hero.tell(Message(ExtNotifyId::GuildLeaveResp).s8(hero.guild).u8(result));
  if (result == Done) release(*guild, hero.name);
}

void Guilds::kick(Hero& hero, Fields fields) {
  const std::string name = fields.s8();
  Guild* guild = ledBy(hero);
  // A leader can be neither kicked nor leave; another leader has to take the title away first.
  const Guild::Member* member = guild ? guild->member(name) : nullptr;
  const bool may = member && member->title != Guild::masterTitle;
  hero.tell(Message(ExtNotifyId::GuildKickResp).s8(name).u8(may ? Done : Refused));
  if (!may) return;
  if (Hero* kicked = world.present(name)) kicked->tell(Message(ExtNotifyId::GuildKickedNotify).s8(guild->name));
  release(*guild, name);
}

}  // namespace sample
