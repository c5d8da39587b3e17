// Guilds and who belongs to them. Members and applicants need not be heroes of this world: those are never online.
#pragma once

#include <list>
#include <set>
#include <vector>

#include "engine/io/json.h"
#include "sample/server/Topic.h"

namespace sample {

struct Guild {
  static constexpr const char *masterTitle = "Leader", *plainTitle = "";
  struct Member {
    std::string name, title;
  };
  struct Applicant {
    std::string name;
    int occupation, level;
  };

  Member* member(const std::string& who);
  std::vector<std::string> masters() const;
  bool hasTitle(const std::string& title) const;

  std::string name, notice;
  std::vector<std::string> titles;  // besides the two that every guild has
  std::vector<Member> members;
  std::vector<Applicant> applicants;
  std::set<std::string> allies, enemies;
};

enum GuildResult {
  HasGuild = 70,
  GuildNameTaken = 71,
  NoSuchGuild = 72,
  NoGuild = 73,
  MasterOffline = 78,
  TitleTaken = 80,
  TitleEternal = 83,
};

class Guilds : public Topic {
 public:
  explicit Guilds(World& world);

  std::list<Guild>& all() { return guilds_; }
  Guild* named(const std::string& name);
  Guild* of(const std::string& member);
  Guild* ledBy(const Hero& hero);
  std::vector<Hero*> present(const Guild& guild);  // its members who are in the world
  void tell(const Guild& guild, const Message& message);

  int found(Hero& hero, const std::string& name);  // a result
  void admit(Guild& guild, const std::string& name);
  void release(Guild& guild, const std::string& name);
  /// Lets a hero, and all who see it, know where it belongs now.
  void dress(const std::string& name);

  void start() override;
  void entered(Hero& hero) override;
  void left(Hero& hero) override;

 private:
  void tellInfo(Hero& hero, Fields);
  void tellMembers(Hero& hero, Fields);
  void invite(Hero& hero, Fields fields);
  void join(Hero& hero, Fields fields);
  void reject(Hero& hero, Fields fields);
  void leave(Hero& hero, Fields);
  void kick(Hero& hero, Fields fields);

  const engine::Json data_;
  std::list<Guild> guilds_;
  std::set<std::pair<std::string, std::string>> invitations_;  // who, into which guild
};

}  // namespace sample
