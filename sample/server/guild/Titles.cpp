// What a guild's master writes: its titles, who holds them, and the notice.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

// Each change is for leaders only, and follows one path: find the guild the hero leads, send the
// result, and on Done change the guild and tell its members. Together the methods keep two rules:
// a guild never loses its last leader, and each title a member is given exists in the guild.
class Titles : public Topic {
 public:
  explicit Titles(World& world) : Topic(world) {
    on(ExtRequestId::ChangeNotice, &Titles::changeNotice);
    on(ExtRequestId::ChangeGuildTitle, &Titles::give);
    on(ExtRequestId::GuildAddTitle, &Titles::add);
    on(ExtRequestId::DeleteGuildTitle, &Titles::remove);
    on(ExtRequestId::UpdateGuildTitle, &Titles::rename);
  }

 private:
  // The leader's and the plain title do not count towards these.
  static constexpr size_t mostOwnTitles = 8;

  Guilds& guilds() { return world.topic<Guilds>(); }
  // Only the guild's own titles can be changed. "Leader", "" and titles it does not have all give
  // TitleEternal.
  static int mayChange(const Guild* guild, const std::string& title) {
    return !guild ? +Refused : std::ranges::count(guild->titles, title) ? +Done : +TitleEternal;
  }
  void entitle(Guild& guild, Guild::Member& member, const std::string& title) {
    member.title = title;
    guilds().tell(guild, Message(ExtNotifyId::ChangeGuildTitleNotify).s8(member.name).s8(title));
  }

  void changeNotice(Hero& hero, Fields fields) {
    Guild* guild = guilds().ledBy(hero);
    hero.tell(Message(ExtNotifyId::ChangeNoticeResp).u8(guild ? Done : Refused));
    if (!guild) return;
    guild->notice = fields.s16();
    // Carries no text: the new notice is sent by Guilds::tellInfo().
    guilds().tell(*guild, Message(ExtNotifyId::ChangeNoticeNotify));
  }

  void give(Hero& hero, Fields fields) {
    const std::string name = fields.s8(), title = fields.s8();
    Guild* guild = guilds().ledBy(hero);
    // The last condition protects an only leader, whose title cannot be changed even by itself. If
    // A and B both lead, the list is {A, B} and not {A}, so A may be given another title.
    const bool may = guild && guild->member(name) && guild->hasTitle(title) && guild->masters() != std::vector{name};
    hero.tell(Message(ExtNotifyId::ChangeGuildTitleResp).s8(name).s8(title).u8(may ? Done : Refused));
    if (!may) return;
    entitle(*guild, *guild->member(name), title);
    // Leaders hear of others' wishes to join, members of their own.
    if (Hero* member = world.present(name)) world.ask(*member, Message(ExtRequestId::GuildEvent));
  }

  void add(Hero& hero, Fields fields) {
    const std::string title = fields.s8();
    Guild* guild = guilds().ledBy(hero);
    const bool may = guild && guild->titles.size() < mostOwnTitles;
    // A full list is refused before the title is looked at. An empty title counts as taken,
    // because it is the plain one.
    const int result = !may ? +Refused : guild->hasTitle(title) ? +TitleTaken : +Done;
    hero.tell(Message(ExtNotifyId::GuildAddTitleResp).s8(title).u8(result));
    if (result != Done) return;
    guild->titles.push_back(title);
    guilds().tell(*guild, Message(ExtNotifyId::GuildAddTitleNotify).s8(title));
  }

  void remove(Hero& hero, Fields fields) {
    const std::string title = fields.s8();
    Guild* guild = guilds().ledBy(hero);
    const int result = mayChange(guild, title);
    hero.tell(Message(ExtNotifyId::DeleteGuildTitleResp).s8(title).u8(result));
    if (result != Done) return;
    // Holders go back to the plain title before it disappears from the list, and the guild hears
    // of each one.
    for (Guild::Member& member : guild->members)
      if (member.title == title) entitle(*guild, member, Guild::plainTitle);
    std::erase(guild->titles, title);
    guilds().tell(*guild, Message(ExtNotifyId::DeleteGuildTitleNotify).s8(title));
  }

  void rename(Hero& hero, Fields fields) {
    const std::string before = fields.s8(), after = fields.s8();
    Guild* guild = guilds().ledBy(hero);
    // The new name is tested first. This keeps a title from being renamed to "Leader", which would
    // make leaders of all its holders, and also answers TitleTaken if both names are the same.
    const int result = guild && guild->hasTitle(after) ? +TitleTaken : mayChange(guild, before);
    hero.tell(Message(ExtNotifyId::UpdateGuildTitleResp).s8(before).s8(after).u8(result));
    if (result != Done) return;
    // Replaced in place, so the title keeps its position in the list that tellMembers() sends. The
    // members follow without a notice each; the one below covers them all.
    std::ranges::replace(guild->titles, before, after);
    for (Guild::Member& member : guild->members)
      if (member.title == before) member.title = after;
    guilds().tell(*guild, Message(ExtNotifyId::UpdateGuildTitleNotify).s8(before).s8(after));
  }
};

const Topic::Entry<Titles> entry;

}  // namespace
}  // namespace sample
