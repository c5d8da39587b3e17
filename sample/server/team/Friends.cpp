// Friends and blacklists. Everybody is friends with some travellers, who are never seen but come and go.
#include "sample/server/World.h"

namespace sample {
namespace {

// Friends and blacklists have the same shape and share the handlers that serve() sets up. Lists
// are one-sided: adding somebody changes nothing in that person's own lists.
class Friends : public Topic {
 public:
  explicit Friends(World& world) : Topic(world) {
    using namespace ExtNotifyId;
    serve(friends_, {ExtRequestId::AddFriend, AddFriendResponse}, {ExtRequestId::DeleteFriend, DeleteFriendResponse},
          {ExtRequestId::QueryAllFriends, QueryAllFriendsResp});
    serve(blacklists_, {ExtRequestId::AddBlacklist, AddBlacklistResp},
          {ExtRequestId::DeleteBlacklist, DeleteBlacklistResp},
          {ExtRequestId::QueryAllBlacklist, QueryAllBlacklistResp});
    each(readData("world/friends.json"), "travellers", [this](const engine::Json& one) {
      const std::string name = one.value("name", "");
      // A traveller starts offline and first appears when its first stay has run out. Stays are in
      // seconds in the data, and the world counts milliseconds.
      travellers_[name] = {one.value("sex", 1), one.value("occupation", 1), one.value("level", 1), false};
      travel(name, one.value("stays", 60) * 1000);
    });
  }

  void entered(Hero& hero) override {
    // The entry remains when its last name is deleted, so a hero who has dropped all travellers
    // doesn't get them back at the next visit.
    if (!hero.isTownsman() && !friends_.contains(hero.name))
      for (const auto& [name, person] : travellers_) friends_[hero.name].insert(name);
    tellOnline(hero.name, true);
  }
  void left(Hero& hero) override { tellOnline(hero.name, false); }

 private:
  using Lists = std::map<std::string, std::set<std::string>>;  // by their keepers
  struct Person {
    int sex, occupation, level;
    bool online;
  };
  struct Exchange {
    ExtRequestId::Id request;
    ExtNotifyId::Id reply;
  };

  // The handlers keep a reference to the list, which must therefore be a member that lives as long
  // as the topic. The pairs of ids are copied.
  void serve(Lists& lists, Exchange add, Exchange remove, Exchange query) {
    on(add.request, [this, &lists, add](Hero& hero, Fields fields) {
      const std::string name = fields.s8();
      const auto person = personNamed(name);
      // An unknown name never gets into the list, and one that is already there is refused.
      const int result = !person ? NoSuchRole : lists[hero.name].insert(name).second ? Done : Refused;
      Message reply = Message(add.reply).s8(name).u8(result);
      // The details of the person follow only when the name was added; otherwise the reply ends
      // with the result.
      if (result == Done) {
        reply.u8(person->online).u8(person->sex).u8(person->occupation).u16(person->level);
        (&lists == &friends_ ? blacklists_ : friends_)[hero.name].erase(name);  // nobody is in both
      }
      hero.tell(reply);
    });
    on(remove.request, [&lists, remove](Hero& hero, Fields fields) {
      const std::string name = fields.s8();
      hero.tell(Message(remove.reply).s8(name).u8(lists[hero.name].erase(name) ? Done : NoSuchRole));
    });
    on(query.request, [this, &lists, query](Hero& hero, Fields) {
      Message reply = Message(query.reply).u8(int(lists[hero.name].size()));
      for (const std::string& name : lists[hero.name]) {
        // A name that can't be found any more is sent with zeros. Leaving it out would make the
        // list shorter than the size sent ahead of it.
        const Person person = personNamed(name).value_or(Person{});
        reply.s8(name).u8(person.sex).u8(person.occupation).u16(person.level).u8(person.online);
      }
      hero.tell(reply);
    });
  }

  // A hero goes before a traveller of the same name. Heroes count as online while they are on a
  // map.
  std::optional<Person> personNamed(const std::string& name) {
    if (const Hero* hero = world.hero(name)) return Person{hero->sex, hero->occupation, hero->level, !!hero->map};
    if (travellers_.contains(name)) return travellers_.at(name);
    return {};
  }

  // Each call flips the traveller once and then schedules the next flip, so it is present and
  // absent for equal times: with 60 seconds, a minute each. Entries must stay in travellers_,
  // since the lookup is by at().
  void travel(const std::string& name, int stays) {
    world.after(stays, [this, name, stays] {
      bool& online = travellers_.at(name).online;
      online = !online;
      tellOnline(name, online);
      travel(name, stays);
    });
  }

  // Names aren't indexed by who lists them, so this goes through all keepers of both lists and
  // tells those who are present.
  void tellOnline(const std::string& name, bool online) {
    for (const Lists* lists : {&friends_, &blacklists_})
      for (const auto& [keeper, names] : *lists)
        if (Hero* hero = names.contains(name) ? world.present(keeper) : nullptr)
          hero->tell(Message(ExtNotifyId::PlayerOnlineNotify).s8(name).u8(online));
  }

  Lists friends_, blacklists_;
  std::map<std::string, Person> travellers_;
};
const Topic::Entry<Friends> entry;

}  // namespace
}  // namespace sample
