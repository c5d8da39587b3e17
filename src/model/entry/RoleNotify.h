// What the role model tells its view.
#pragma once

#include <string>
#include <vector>

#include "model/Notified.h"

namespace GASSIST {
struct GChoiceRole;
}

namespace GMODEL {

class RoleNotify : public Notify {
 public:
  virtual void onRoleSelected(GASSIST::GChoiceRole* role, int position) = 0;
  virtual void onUpdateRole(const std::vector<GASSIST::GChoiceRole*>& activeRoles, int selected) = 0;
  virtual void onRoleCreated(bool success) = 0;
  virtual void onRoleDeleted(bool success) = 0;
  virtual void onRoleRestore(bool success) = 0;  // the deleted roles have changed

 protected:
  ~RoleNotify() = default;
};

}  // namespace GMODEL
