/*
 * Keeps the accounts with their heroes, and the visits that stand for accepted logins. The scene
 * file is read by the constructor, but its accounts are loaded later, by loadAccounts, because
 * their heroes need the world's maps. A login ends in admit, whose token leads back to the visit.
 * Accounts hold pointers to heroes that the world owns, so removing a role here does not destroy
 * the hero.
 */
#include "sample/server/entry/Accounts.h"

#include "sample/pack/Pack.h"
#include "sample/server/Day.h"
#include "sample/server/World.h"

namespace sample {

Accounts::Accounts(const std::string& file) : scene_(pack::readFile(file)) {
  if (scene_.isEmpty()) engine::log("sample world: cannot read %s", file.c_str());
}

void Accounts::loadAccounts(World& world) {
  // Comes first, since addRole hands each hero to the world through this pointer.
  world_ = &world;
  each(scene_, "accounts", [this](const engine::Json& entry) {
    const std::string name = entry.value("name", "");
    accounts_[name].digest = entry.value("passwordDigest", "");
    each(entry, "roles", [&](const engine::Json& role) { addRole(name, role); });
  });
}

Hero& Accounts::addRole(const std::string& account, const engine::Json& description) {
  Hero& hero = world_->addHero(description);
  hero.account = account;
  constexpr int merchant = 6;  // without this badge a client lets nobody below level 52 speak
  hero.badges.insert(merchant);
  accounts_[account].roles.push_back(&hero);
  return hero;
}

int Accounts::login(const std::string& account, const std::string& digest) const {
  const auto found = accounts_.find(account);
  if (found == accounts_.end()) return UnknownAccount;
  return found->second.digest == digest ? Done : WrongPassword;
}

int Accounts::signUp(const std::string& account, const std::string& digest) {
  // insert leaves an existing account as it is and reports false, so signing up again cannot
  // replace a digest.
  return accounts_.insert({account, {digest, {}, {}, {}}}).second ? Done : AccountTaken;
}

int Accounts::changePassword(const std::string& account, const std::string& digest) {
  const auto found = accounts_.find(account);
  if (found == accounts_.end()) return UnknownAccount;
  found->second.digest = digest;
  return Done;
}

Hero* Accounts::find(const std::string& account, const std::string& name) {
  // An unknown account is created empty by this lookup, and the search then finds nothing.
  auto& roles = accounts_[account].roles;
  const auto found = std::ranges::find(roles, name, &Hero::name);
  return found == roles.end() ? nullptr : *found;
}

bool Accounts::hasRoom(const std::string& account, const std::string& area) const {
  // Deleted heroes do not count: an account may have two living ones in each area.
  const auto plays = [&](const Hero* role) { return role->area == area && role->deleted.empty(); };
  return std::ranges::count_if(accounts_.at(account).roles, plays) < 2;
}

int Accounts::createRole(const Visit& visit, const std::string& name, int occupation, int sex) {
  if (name.empty() || !hasRoom(visit.account, visit.area)) return NoRoom;
  // Names are unique in the whole world, over all areas and accounts. A deleted hero keeps its
  // name until it is forgotten.
  if (world_->hero(name)) return NameTaken;
  engine::Json description;
  each(scene_, "newcomers", [&](const engine::Json& newcomer) {
    // When several newcomers have this occupation, the last one in the list is taken.
    if (newcomer.value("occupation", 0) == occupation) description = newcomer;
  });
  if (description.isEmpty()) return Refused;
  description.set("name", name);
  description.set("area", visit.area);
  description.set("sex", sex);
  addRole(visit.account, description).isNew = true;
  return Done;
}

/// Whoever comes to an area for the first time finds a hero there: not every keyboard can write a name.
void Accounts::welcome(const Visit& visit) {
  Account& account = accounts_[visit.account];
  // The area is marked as known at the first visit, whatever follows. Deleted heroes count here,
  // so an account that has one gets no new hero.
  if (!account.known.insert(visit.area).second || std::ranges::count(account.roles, visit.area, &Hero::area)) return;
  // All plain names are tried before the first prefix: with A and B the order is A, B, 小A, 小B and
  // so on.
  for (const std::string younger : {"", "小", "小小", "小小小"})  // the others are for when all names are taken
    for (const std::string& name : textsOf(scene_, "firstHeroes"))
      if (createRole(visit, younger + name, Warrior, 1) == Done) return;
}

int Accounts::deleteRole(const std::string& account, const std::string& name) {
  Hero* role = find(account, name);
  if (!role || !role->deleted.empty()) return NoSuchRole;
  world_->leave(*role);
  // The day also serves as the mark of deletion: an empty text means that the hero is alive.
  role->deleted = dayOf(world_->now());
  return Done;
}

int Accounts::restoreRole(const std::string& account, const std::string& name) {
  Hero* role = find(account, name);
  if (!role || role->deleted.empty()) return NoSuchRole;
  // Two others may have taken the room since: with two living heroes in the area, a third cannot
  // come back.
  if (!hasRoom(account, role->area)) return NoRoom;
  role->deleted.clear();
  return Done;
}

int Accounts::forgetRole(const std::string& account, const std::string& name) {
  Hero* role = find(account, name);
  if (!role || role->deleted.empty()) return NoSuchRole;
  std::erase(accounts_[account].roles, role);
  // The hero stays in the world's list, where pointers to it may be kept. Without its name it is
  // no longer found, and the name is free again.
  role->name.clear();
  return Done;
}

std::string Accounts::admit(const std::string& account, const std::string& area) {
  std::string known;
  each(scene_.value("servers", engine::Json()), "region", [&](const engine::Json& region) {
    each(region, "list", [&](const engine::Json& server) {
      const auto name = server.value("area", "");
      // The first area is the fallback until the wanted one turns up. With areas a, b and c,
      // asking for b gives a, then b, and c changes nothing; asking for x leaves a.
      if (known.empty() || name == area) known = name;
    });
  });
  std::random_device chance;
  std::string token = std::to_string(chance()) + std::to_string(chance());
  visits_[token] = {account, known};
  welcome(visits_[token]);
  return token;
}

Visit* Accounts::visit(const std::string& token) {
  const auto found = visits_.find(token);
  return found == visits_.end() ? nullptr : &found->second;
}

}  // namespace sample
