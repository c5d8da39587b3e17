// What the classic role scene hears. It keeps its own choice, so it is no view of the role model.
#pragma once

#include <string>

namespace GMODEL {

class RoleListener {
 public:
  // Once the list of roles is up to date
  virtual void showRoles(int chosen) = 0;
  virtual void updateRoleChangeCreate(const std::string& name) = 0;
  virtual void updateRoleChangeDelete(const std::string& name) = 0;

  virtual void onLoginBusy() = 0;

 protected:
  ~RoleListener() = default;
};

}  // namespace GMODEL
