/*
 * Fills the account's role lists from the gateway's message and moves roles between the active and
 * the deleted one. Both lists hold plain pointers to roles that owned_ alone owns, so moving or
 * removing an entry leaves the object alive until Clear. Reset reads the message, clears, then
 * adds role by role.
 */
#include "world/GChoiceRoleMgr.h"

#include <algorithm>

#include "net/Read.h"

namespace GASSIST {

namespace {
// The lambda refers to `name` without copying it, so it must not outlive that string.
auto named(const std::string& name) {
  return [&name](const GChoiceRole* role) { return role->name == name; };
}

/// Takes the roles of this name out of the list.
std::vector<GChoiceRole*> take(std::vector<GChoiceRole*>& list, const std::string& name) {
  std::vector<GChoiceRole*> taken;
  // Copying comes first, as erase_if would lose the pointers; both steps keep the order.
  std::copy_if(list.begin(), list.end(), std::back_inserter(taken), named(name));
  std::erase_if(list, named(name));
  return taken;
}
}  // namespace

void GChoiceRoleMgr::Reset(GNET::GMsg* msg) {
  using namespace GNET;
  struct Role {
    Text name;
    u16 level;
    u8 occupation, sex;
    Text banned, deleted, third;
  };
  const auto [list, recent] = read<List<u8, Role>, Text>(msg);
  Clear();
  for (auto& role : list)
    roleAdd(role.name, role.level, role.occupation, role.sex, role.banned, role.deleted, role.third);
  recentName = recent;
}

void GChoiceRoleMgr::Clear() {
  roles.clear();
  deletedRoles.clear();
  owned_.clear();
}

bool GChoiceRoleMgr::roleAdd(const std::string& name, int level, int occupation, int sex, const std::string& banned,
                             const std::string& deleted, const std::string& third) {
  if (deleted.empty() && roles.size() >= maxRoles) return false;
  // Held by unique_ptr, so a role keeps its address when owned_ grows.
  owned_.push_back(std::make_unique<GChoiceRole>(GChoiceRole{name, level, occupation, sex, banned, deleted, third}));
  (deleted.empty() ? roles : deletedRoles).push_back(owned_.back().get());
  return true;
}

void GChoiceRoleMgr::roleDelete(const std::string& name) {
  for (auto* role : take(roles, name)) deletedRoles.insert(deletedRoles.begin(), role);
}

void GChoiceRoleMgr::roleRestore(const std::string& name) {
  for (auto* role : take(deletedRoles, name)) {
    if (roles.size() < maxRoles) roles.push_back(role);
  }
}

void GChoiceRoleMgr::roleDeleteReal(const std::string& name) {
  // Only the first match goes; the role itself stays in owned_ until Clear.
  const auto role = std::find_if(deletedRoles.begin(), deletedRoles.end(), named(name));
  if (role != deletedRoles.end()) deletedRoles.erase(role);
}

int GChoiceRoleMgr::getRolePos(const std::string& name) const {
  const auto role = std::find_if(roles.begin(), roles.end(), named(name));
  // The position is also the index that getRole takes.
  return role == roles.end() ? -1 : int(role - roles.begin());
}

GChoiceRole* GChoiceRoleMgr::getRole(int index) const {
  return index >= 0 && index < int(roles.size()) ? roles[size_t(index)] : nullptr;
}

}  // namespace GASSIST
