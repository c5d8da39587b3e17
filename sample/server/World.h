// What the sample servers know: accounts, their roles, and who stands on the map. Kept in memory only.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/clock.h"
#include "engine/io/json.h"

namespace sample {

/// Every entry of the array of this name.
void each(const engine::Json& parent, const char* name, const std::function<void(const engine::Json&)>& action);

struct Role {
  std::string name, area, deleted;  // when it was deleted, "" if it wasn't
  int level = 1, occupation = 1, sex = 1;
  engine::Json things;  // "bag", "body", "belt", "skills" as the client reads them
};

struct Account {
  std::string digest;  // MD5 of the password
  std::vector<Role> roles;
  std::map<std::string, std::string> lastPlayed;  // by area
};

/// A login that was accepted, and the role that is played with it.
struct Visit {
  std::string account, area, role;
  int id = 0;  // on the map
  int x = 0, y = 0, direction = 4;
};

/// The results that clients know by number.
enum Result {
  Done = 0,
  WrongCode = 2,
  NoRoom = 3,
  NameTaken = 11,
  NoSuchRole = 12,
  AccountTaken = 13,
  UnknownAccount = 15,
  WrongPassword = 16,
};

class World {
 public:
  explicit World(const std::string& file);

  int login(const std::string& account, const std::string& digest) const;
  int signUp(const std::string& account, const std::string& digest);
  int changePassword(const std::string& account, const std::string& digest);
  std::string verifyCode() const { return scene_.value("verifyCode", ""); }

  Account& account(const std::string& name) { return accounts_[name]; }
  Role* find(const std::string& account, const std::string& name);
  int createRole(const std::string& account, Role role);
  int deleteRole(const std::string& account, const std::string& name);
  int restoreRole(const std::string& account, const std::string& name);
  int forgetRole(const std::string& account, const std::string& name);

  /// The token opens the gateway, as often as the client likes.
  std::string admit(const std::string& account, const std::string& area);
  Visit* visit(const std::string& token);

  /// Of the last tick, in ms since 1970. The rules know no other time.
  int64_t now() const { return now_; }
  void setNow(int64_t now) { now_ = now; }

  /// The server list, the map and everything on it.
  const engine::Json& scene() const { return scene_; }

 private:
  bool hasRoom(const std::string& account, const std::string& area) const;

  int64_t now_ = engine::Clock::now();
  engine::Json scene_;
  std::map<std::string, Account> accounts_;
  std::map<std::string, Visit> visits_;  // by token
};

}  // namespace sample
