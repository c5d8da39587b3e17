// Who may log in, which heroes are theirs, and the logins that were accepted.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/io/json.h"

namespace sample {

class Hero;
class World;

struct Account {
  std::string digest;  // MD5 of the password
  std::vector<Hero*> roles;
  std::map<std::string, std::string> lastPlayed;  // by area
  std::set<std::string> known;                    // the areas that it has been to
};

/// A login that was accepted, and the hero that is played with it.
struct Visit {
  std::string account, area;
  Hero* hero = nullptr;
};

/// What changes something answers a `Result`.
class Accounts {
 public:
  int login(const std::string& account, const std::string& digest) const;
  int signUp(const std::string& account, const std::string& digest);
  int changePassword(const std::string& account, const std::string& digest);
  std::string verifyCode() const { return scene_.value("verifyCode", ""); }

  Account& account(const std::string& name) { return accounts_[name]; }
  Hero* find(const std::string& account, const std::string& name);
  int createRole(const Visit& visit, const std::string& name, int occupation, int sex);
  int deleteRole(const std::string& account, const std::string& name);
  int restoreRole(const std::string& account, const std::string& name);
  int forgetRole(const std::string& account, const std::string& name);

  /// The token opens the gateway, as often as the client likes.
  std::string admit(const std::string& account, const std::string& area);
  Visit* visit(const std::string& token);

  /// The world's first file: the server list, the accounts, the maps.
  const engine::Json& scene() const { return scene_; }

 protected:
  explicit Accounts(const std::string& file);
  void loadAccounts(World& world);

 private:
  bool hasRoom(const std::string& account, const std::string& area) const;
  Hero& addRole(const std::string& account, const engine::Json& description);
  void welcome(const Visit& visit);

  World* world_ = nullptr;
  engine::Json scene_;
  std::map<std::string, Account> accounts_;
  std::map<std::string, Visit> visits_;  // by token
};

}  // namespace sample
