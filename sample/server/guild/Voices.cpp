// Who is in a guild's voice channel, and who may speak there. Townsfolk of the guild always listen.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

// Listeners are kept for the whole world, while mode and rights are kept for each guild by its
// name. Only players are entered as listeners by request; for townsfolk it is enough to be
// present. left() serves both the request to leave the channel and a hero's departure from the
// world, which matters because listeners_ holds plain pointers.
class Voices : public Topic {
 public:
  explicit Voices(World& world) : Topic(world) {
    on(ExtRequestId::GuildTalkEnter, &Voices::enter);
    on(ExtRequestId::GuildTalkLeave, [this](Hero& hero, Fields) { left(hero); });
    on(ExtRequestId::GuildTalkInfo, &Voices::tellListeners);
    on(ExtRequestId::GuildTalkMode, &Voices::setMode);
    on(ExtRequestId::GuildEnableTalk, &Voices::setRight);
  }

  void left(Hero& hero) override {
    // Whoever was not listening gives null, and nobody is told. A listener who has lost its guild
    // meanwhile is still removed, but without a notice.
    const Guild* guild = listeners_.erase(&hero) ? guilds().of(hero.name) : nullptr;
    if (guild) guilds().tell(*guild, notice(ExtNotifyId::GuildTalkLeave, *guild).s8(hero.name));
  }

 private:
  struct Channel {
    bool isFree = true;
    std::map<std::string, bool> rights;  // given or taken since the mode was set
  };

  Guilds& guilds() { return world.topic<Guilds>(); }
  static Message notice(ExtNotifyId::Id id, const Guild& guild) { return Message(id).u8(Done).s8(guild.name); }

  bool maySpeak(const Hero& hero, const Guild& guild) {
    // Creates the channel on first use, free for all, which is why this method is not const.
    const Channel& channel = channels_[guild.name];
    const auto right = channel.rights.find(hero.name);
    // A leader may always speak. For others their own right goes before the mode: if the channel
    // is not free and rights has A as true, A may speak and B may not.
    return guilds().ledBy(hero) || (right == channel.rights.end() ? channel.isFree : right->second);
  }

  void enter(Hero& hero, Fields) {
    const Guild* guild = guilds().of(hero.name);
    if (!guild) return;
    listeners_.insert(&hero);
    hero.tell(notice(ExtNotifyId::GuildTalkModeNotify, *guild).u8(channels_[guild->name].isFree));
    guilds().tell(*guild, notice(ExtNotifyId::GuildTalkEnter, *guild).s8(hero.name).u8(maySpeak(hero, *guild)));
  }

  void tellListeners(Hero& hero, Fields) {
    const Guild* guild = guilds().of(hero.name);
    if (!guild) return hero.tell(Message(ExtNotifyId::GuildTalkInfoResp).u8(NoGuild));
    auto members = guilds().present(*guild);
    // Starts from the guild's present members, so listeners of other guilds never appear.
    std::erase_if(members, [this](Hero* member) { return !member->isTownsman() && !listeners_.contains(member); });
    Message list = Message(ExtNotifyId::GuildTalkInfoResp).u8(Done).u16(int(members.size()));
    for (const Hero* member : members) list.s8(member->name).u8(maySpeak(*member, *guild));
    hero.tell(list);
  }

  void setMode(Hero& hero, Fields fields) {
    const Guild* guild = guilds().ledBy(hero);
    if (!guild) return;
    const bool isFree = fields.u8();
    // Replaces the whole channel, so all rights given or taken before are forgotten.
    channels_[guild->name] = {isFree};
    guilds().tell(*guild, notice(ExtNotifyId::GuildTalkModeNotify, *guild).u8(isFree));
  }

  void setRight(Hero& hero, Fields fields) {
    Guild* guild = guilds().ledBy(hero);
    const std::string name = fields.s8();
    if (!guild || !guild->member(name)) return;
    // The number becomes a bool as it is stored, so a 2 is kept as true and sent on as 1. A right
    // set for a leader has no effect while it leads.
    const bool right = channels_[guild->name].rights[name] = fields.u8();
    guilds().tell(*guild, notice(ExtNotifyId::GuildEnableTalkNotify, *guild).s8(name).u8(right));
  }

  std::set<const Hero*> listeners_;
  std::map<std::string, Channel> channels_;  // by guild
};
const Topic::Entry<Voices> entry;

}  // namespace
}  // namespace sample
