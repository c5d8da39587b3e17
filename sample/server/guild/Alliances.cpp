// Alliances and wars between guilds. Townsfolk agree to every alliance; a war ends by itself.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

class Alliances : public Topic {
 public:
  explicit Alliances(World& world) : Topic(world) {
    on(ExtRequestId::AddLeague, &Alliances::propose);
    on(ExtRequestId::LeagueInviteAnswer, &Alliances::answer);
    on(ExtRequestId::DeleteLeague, &Alliances::cancel);
    on(ExtRequestId::GuildWar, &Alliances::declareWar);
    // A townsman has no player to answer the invitation, so this answers yes in his name. The
    // answer takes the usual way through `answer` and is checked there like any other.
    onTownsfolkHear(ExtNotifyId::LeagueInviteNotify, [&world](Hero& hero, Fields fields) {
      const std::string guild = fields.s8(), master = fields.s8();
      world.ask(hero, Message(ExtRequestId::LeagueInviteAnswer).s8(guild).s8(master).u8(true));
    });
  }

  void entered(Hero& hero) override {
    // Without a war, no list is sent at all.
    if (wars_.empty()) return;
    Message list = Message(ExtNotifyId::GuildWarList).u16(int(wars_.size()));
    for (const auto& [first, second] : wars_) list.s8(first).s8(second).s8("").s8("");
    hero.tell(list);
  }

 private:
  static constexpr int warLasts = 10 * 60 * 1000;  // ms

  Guilds& guilds() { return world.topic<Guilds>(); }
  static int mayDeal(const Guild* own, const Guild* other) {
    // The order of the tests protects the pointers: `own->enemies` is read when both guilds are
    // known to exist. Guilds at war can't deal, which also rules out a second war between them.
    return !other ? +NoSuchGuild : !own || own == other || own->enemies.contains(other->name) ? +Refused : +Done;
  }
  static void forBoth(Guild& one, Guild& other, const std::function<void(Guild& own, Guild& other)>& act) {
    // Calls `act` twice with the roles exchanged, so that allies and enemies are entered on both
    // sides alike.
    act(one, other);
    act(other, one);
  }

  void propose(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    Guild *own = guilds().ledBy(hero), *other = guilds().named(name);
    int result = mayDeal(own, other);
    // `other` may be null unless the result is `Done`, hence the condition before its masters are
    // read.
    Hero* master = result == Done ? world.present(other->masters().front()) : nullptr;
    if (result == Done && !master) result = MasterOffline;
    hero.tell(Message(ExtNotifyId::AddLeagueResp).s8(name).u8(result));
    if (result != Done) return;
    // A set, so repeating a proposal stores nothing new, though the master is asked again.
    proposals_.emplace(own->name, name);
    master->tell(Message(ExtNotifyId::LeagueInviteNotify).s8(own->name).s8(hero.name));
  }

  void answer(Hero& hero, Fields fields) {
    const std::string name = fields.s8(), master = fields.s8();
    Guild *own = guilds().ledBy(hero), *other = guilds().named(name);
    // The pair is turned round, as the answering guild is the one that was asked: if A proposed to
    // B, {A, B} is stored, and B answers with the name A. Erasing it makes a proposal good for one
    // answer, be it yes or no.
    const bool may = mayDeal(own, other) == Done && proposals_.erase({name, own->name});
    hero.tell(Message(ExtNotifyId::LeagueInviteAnswerResp).s8(name).s8(master).u8(may ? Done : Refused));
    // The yes or no is read last. A no has been confirmed with `Done` above and ends here.
    if (!may || !fields.u8()) return;
    forBoth(*own, *other, [this](Guild& guild, Guild& ally) {
      // `second` is true if the ally is new, so guilds allied already aren't told again.
      if (guild.allies.insert(ally.name).second)
        guilds().tell(guild, Message(ExtNotifyId::GuildAddLeagueNotify).s8(ally.name));
    });
  }

  void cancel(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    Guild *own = guilds().ledBy(hero), *other = guilds().named(name);
    const int result = mayDeal(own, other);
    hero.tell(Message(ExtNotifyId::DeleteLeagueResp).s8(name).u8(result));
    if (result != Done) return;
    forBoth(*own, *other, [&](Guild& guild, Guild& ally) {
      // Guilds that weren't allied hear nothing. Both sides get the same text, with the guild that
      // cancels named first.
      if (guild.allies.erase(ally.name))
        guilds().tell(guild, Message(ExtNotifyId::GuildDeleteLeagueNotify).s8(hero.name).s8(own->name).s8(name));
    });
  }

  void declareWar(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    Guild *own = guilds().ledBy(hero), *other = guilds().named(name);
    const int result = mayDeal(own, other);
    hero.tell(Message(ExtNotifyId::GuildWarResp).s8(name).u8(result));
    if (result != Done) return;
    wars_.emplace(own->name, name);
    forBoth(*own, *other, [&](Guild& guild, Guild& enemy) {
      // War ends an alliance, so no guild is ally and enemy at once. The peace later doesn't bring
      // the alliance back.
      guild.allies.erase(enemy.name);
      guild.enemies.insert(enemy.name);
      // Has to follow the change of `enemies`, so that `dress` finds the new state.
      for (const Guild::Member& member : guild.members) guilds().dress(member.name);
      guilds().tell(guild, Message(ExtNotifyId::GuildWarNotify).s8(hero.name).s8(own->name).s8(name));
    });
    // Stands outside `forBoth`, so that everybody hears of the war once and not twice.
    world.tellAll(Message(ExtNotifyId::GuildWarStartNotify).s8(own->name).s8(name).s8("").s8(""));
    world.after(warLasts, [this, own, other] { makePeace(*own, *other); });
  }

  void makePeace(Guild& first, Guild& second) {
    // The names must come in the order in which `declareWar` stored them, the attacker first;
    // turned round, the pair wouldn't be found.
    wars_.erase({first.name, second.name});
    world.tellAll(Message(ExtNotifyId::GuildWarStoppedNotify).s8(first.name).s8(second.name));
    forBoth(first, second, [this](Guild& guild, Guild& enemy) {
      guild.enemies.erase(enemy.name);
      for (const Guild::Member& member : guild.members) guilds().dress(member.name);
      guilds().tell(guild, Message(ExtNotifyId::GuildDeleteEnemyNotify).s8(enemy.name));
    });
  }

  std::set<std::pair<std::string, std::string>> proposals_, wars_;  // from whom, to whom
};

const Topic::Entry<Alliances> entry;

}  // namespace
}  // namespace sample
