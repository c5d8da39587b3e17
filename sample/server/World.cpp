#include "sample/server/World.h"

#include <algorithm>
#include <ctime>
#include <random>

#include "engine/base/log.h"
#include "sample/pack/Pack.h"

namespace sample {

void each(const engine::Json& parent, const char* name, const std::function<void(const engine::Json&)>& action) {
  engine::Json list, entry;
  parent.Get(name, list);
  for (int i = 0; i < list.size(); ++i)
    if (list.Get(i, entry)) action(entry);
}

namespace {

engine::Json readFile(const std::string& name) {
  engine::Json content(pack::readFile(name));
  if (content.isEmpty()) engine::log("sample world: cannot read %s", name.c_str());
  return content;
}

std::string dayOf(int64_t moment) {
  char text[16];
  const time_t now = moment / 1000;
  tm local;
  strftime(text, sizeof text, "%Y-%m-%d", localtime_r(&now, &local));
  return text;
}

}  // namespace

World::World(const std::string& file) : scene_(readFile(file)) {
  each(scene_, "accounts", [this](const engine::Json& entry) {
    Account& account = accounts_[entry.value("name", "")];
    account.digest = entry.value("passwordDigest", "");
    each(entry, "roles", [&account](const engine::Json& role) {
      account.roles.push_back({role.value("name", ""), role.value("area", ""), role.value("deleted", ""),
                               role.value("level", 1), role.value("occupation", 1), role.value("sex", 1), role});
    });
  });
}

int World::login(const std::string& account, const std::string& digest) const {
  const auto found = accounts_.find(account);
  if (found == accounts_.end()) return UnknownAccount;
  return found->second.digest == digest ? Done : WrongPassword;
}

int World::signUp(const std::string& account, const std::string& digest) {
  return accounts_.insert({account, {digest, {}, {}}}).second ? Done : AccountTaken;
}

int World::changePassword(const std::string& account, const std::string& digest) {
  const auto found = accounts_.find(account);
  if (found == accounts_.end()) return UnknownAccount;
  found->second.digest = digest;
  return Done;
}

Role* World::find(const std::string& account, const std::string& name) {
  auto& roles = accounts_[account].roles;
  const auto found = std::find_if(roles.begin(), roles.end(), [&](const Role& role) { return role.name == name; });
  return found == roles.end() ? nullptr : &*found;
}

bool World::hasRoom(const std::string& account, const std::string& area) const {
  const auto& roles = accounts_.at(account).roles;
  return std::count_if(roles.begin(), roles.end(),
                       [&](const Role& role) { return role.area == area && role.deleted.empty(); }) < 2;
}

int World::createRole(const std::string& account, Role role) {
  if (role.name.empty() || !hasRoom(account, role.area)) return NoRoom;
  for (auto& [name, ignored] : accounts_)
    if (find(name, role.name)) return NameTaken;
  role.things = scene_.value("newcomer", engine::Json());
  accounts_[account].roles.push_back(std::move(role));
  return Done;
}

int World::deleteRole(const std::string& account, const std::string& name) {
  Role* role = find(account, name);
  if (!role || !role->deleted.empty()) return NoSuchRole;
  role->deleted = dayOf(now_);
  return Done;
}

int World::restoreRole(const std::string& account, const std::string& name) {
  Role* role = find(account, name);
  if (!role || role->deleted.empty()) return NoSuchRole;
  if (!hasRoom(account, role->area)) return NoRoom;
  role->deleted.clear();
  return Done;
}

int World::forgetRole(const std::string& account, const std::string& name) {
  const Role* role = find(account, name);
  if (!role || role->deleted.empty()) return NoSuchRole;
  auto& roles = accounts_[account].roles;
  roles.erase(roles.begin() + (role - roles.data()));
  return Done;
}

std::string World::admit(const std::string& account, const std::string& area) {
  std::string known;
  each(scene_.value("servers", engine::Json()), "region", [&](const engine::Json& region) {
    each(region, "list", [&](const engine::Json& server) {
      const auto name = server.value("area", "");
      if (known.empty() || name == area) known = name;
    });
  });
  std::random_device chance;
  std::string token = std::to_string(chance()) + std::to_string(chance());
  Visit visit{account, known, ""};
  visit.id = int(visits_.size()) + 1;
  visits_[token] = visit;
  return token;
}

Visit* World::visit(const std::string& token) {
  const auto found = visits_.find(token);
  return found == visits_.end() ? nullptr : &found->second;
}

}  // namespace sample
