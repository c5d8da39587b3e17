// The roles of the account, as the gateway last told them.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/Singleton.h"

namespace GNET {
class GMsg;
}

namespace GASSIST {

struct GChoiceRole {
  std::string name;
  int level = 1;
  int occupation = 1;   // 1 warrior, 2 magic user, 3 taoist
  int sex = 1;          // 1 male, 2 female
  std::string banned;   // until when; "" if it isn't
  std::string deleted;  // when; "" if it isn't
  std::string third;    // not used
};

class GChoiceRoleMgr : public Singleton<GChoiceRoleMgr> {
 public:
  static constexpr size_t maxRoles = 2;  // active ones

  void Reset(GNET::GMsg* msg);  // from the message's role list
  void Clear();                 // keeps the recent name

  /// False when there is no room for another active role. Deleted ones always find room.
  bool roleAdd(const std::string& name, int level, int occupation, int sex, const std::string& banned,
               const std::string& deleted, const std::string& third);
  void roleDelete(const std::string& name);
  void roleRestore(const std::string& name);
  void roleDeleteReal(const std::string& name);  // for good

  int getRolePos(const std::string& name) const;  // -1: none
  GChoiceRole* getRole(int index) const;          // null: none

  std::vector<GChoiceRole*> roles;         // the active ones
  std::vector<GChoiceRole*> deletedRoles;  // they can be restored; the last deleted comes first
  std::string recentName;                  // who was played last

 private:
  std::vector<std::unique_ptr<GChoiceRole>> owned_;  // until the next list: a view may still show them
};

}  // namespace GASSIST
