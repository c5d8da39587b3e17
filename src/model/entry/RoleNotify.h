// What the role model tells its view.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/types.h"
#include "model/Notified.h"

namespace GASSIST {
struct GChoiceRole;
}

namespace GMODEL {

class RoleNotify : public Notify {
 public:
  virtual void showTipsDialog(const std::string& text) = 0;
  virtual void showTipsDialog(const std::string& text, std::function<void()> onClose) = 0;
  virtual void showConfirmDialog(const std::string& text, std::function<void(engine::Node* sender)> onSure) = 0;
  virtual void onRoleSelected(GASSIST::GChoiceRole* role, int position) = 0;
  virtual void onUpdateRole(const std::vector<GASSIST::GChoiceRole*>& activeRoles, int selected) = 0;
  virtual void onRoleCreated(bool success) = 0;
  virtual void onRoleDeleted(bool success) = 0;
  virtual void onRoleRestore(bool success) = 0;  // the deleted roles have changed

 protected:
  ~RoleNotify() = default;
};

}  // namespace GMODEL
