// The list of all guilds, and asking to join one. Townsfolk who lead a guild take everybody in.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

// Applicants wait in the Guild they asked to join, so this class keeps no state of its own.
// apply() adds an entry, decide() removes it and leaves the joining itself to Guilds::admit(), and
// after either one tellEvents() sends those concerned their list afresh.
class Applications : public Topic {
 public:
  explicit Applications(World& world) : Topic(world) {
    on(ExtRequestId::GuildGetAll, &Applications::list);
    on(ExtRequestId::JoinGuild, &Applications::apply);
    on(ExtRequestId::AgreeApply, [this](Hero& hero, Fields fields) { decide(hero, fields.s8(), true); });
    on(ExtRequestId::RejectApply, [this](Hero& hero, Fields fields) { decide(hero, fields.s8(), false); });
    on(ExtRequestId::GuildEvent, [this](Hero& hero, Fields) { tellEvents(hero); });
    // One notification settles one applicant, the first. decide() takes that name off the list and
    // tells the leaders again, which brings up the next one; the empty list ends the chain.
    onTownsfolkHear(ExtNotifyId::GuildEventNotify, [this](Hero& hero, Fields) {
      const Guild* guild = guilds().ledBy(hero);
      if (guild && !guild->applicants.empty()) decide(hero, guild->applicants.front().name, true);
    });
  }

  void entered(Hero& hero) override {
    if (!hero.isTownsman() && guilds().ledBy(hero)) tellEvents(hero);
  }

 private:
  Guilds& guilds() { return world.topic<Guilds>(); }
  static bool hasApplied(const std::string& name, const Guild& guild) {
    return std::ranges::count(guild.applicants, name, &Guild::Applicant::name);
  }

  void list(Hero& hero, Fields) {
    const int count = int(guilds().all().size());
    Message all = Message(ExtNotifyId::GuildGetAllResp).u16(0).u16(count).u16(count);
    for (const Guild& guild : guilds().all()) {
      all.s8(guild.name).u16(int(guilds().present(guild).size())).u16(int(guild.members.size()));
      // front() needs a leader in every guild. found() starts with one, and leave(), kick() and
      // Titles::give() refuse whatever would remove the last; a guild from the data file has to
      // bring its own.
      all.s8(guild.masters().front());
    }
    hero.tell(all);
  }

  void apply(Hero& hero, Fields fields) {
    const std::string name = fields.s8();
    Guild* guild = guilds().named(name);
    const int result = !guild ? +NoSuchGuild : guilds().of(hero.name) ? +HasGuild : +Done;
    hero.tell(Message(ExtNotifyId::JoinGuildResp).s8(name).u8(result));
    // Asking twice is answered with Done but adds no second entry. The result is tested first
    // because guild is null for NoSuchGuild.
    if (result != Done || hasApplied(hero.name, *guild)) return;
    guild->applicants.push_back({hero.name, hero.occupation, hero.level});
    tellEvents(hero);
    tellMasters(*guild);
  }

  // The name is a copy on purpose: a townsman's call passes the name inside the applicant's entry,
  // which is erased here before the name is used for the last time.
  void decide(Hero& hero, std::string name, bool agrees) {
    Guild* guild = guilds().ledBy(hero);
    const int result = guilds().of(name) ? +HasGuild : guild && hasApplied(name, *guild) ? +Done : +Refused;
    hero.tell(Message(agrees ? ExtNotifyId::AgreeApplyResp : ExtNotifyId::RejectApplyResp).s8(name).u8(result));
    if (!guild) return;
    // The entry goes whatever the result, so an applicant who has found a guild elsewhere does not
    // stay on the list.
    std::erase_if(guild->applicants, [&](const Guild::Applicant& one) { return one.name == name; });
    if (result == Done && agrees) guilds().admit(*guild, name);
    if (Hero* applicant = world.present(name); applicant && result == Done && !agrees) {
      applicant->tell(Message(ExtNotifyId::RejectApplyNotify).s8(guild->name).s8(hero.name));
      tellEvents(*applicant);
    }
    tellMasters(*guild);
  }

  void tellMasters(const Guild& guild) {
    for (const std::string& name : guild.masters())
      if (Hero* master = world.present(name)) tellEvents(*master);
  }

  void tellEvents(Hero& hero) {
    engine::Json events("[]");
    const auto add = [&](const char* kind, const Guild::Applicant& about) {
      engine::Json event;
      event.set("t", kind);
      event.set("name", about.name);
      event.set("occu", about.occupation);
      event.set("lv", about.level);
      events.append(event);
    };
    if (const Guild* own = guilds().ledBy(hero)) {
      for (const Guild::Applicant& applicant : own->applicants) add("r", applicant);
    } else {
      // Whoever leads no guild sees its own requests instead: kind "a" with the guild's name,
      // where occupation and level stay 0.
      for (const Guild& guild : guilds().all())
        if (hasApplied(hero.name, guild)) add("a", {guild.name});
    }
    hero.tell(Message(ExtNotifyId::GuildEventNotify).s16(events.print()));
  }
};

const Topic::Entry<Applications> entry;

}  // namespace
}  // namespace sample
