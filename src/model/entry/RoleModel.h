// The account's roles: choosing, creating, deleting, restoring, and entering the game with one.
#pragma once

#include <string>
#include <vector>

#include "base/GSimpleTimer.h"
#include "model/entry/RoleNotify.h"

namespace GASSIST {
struct GChoiceRole;
}

namespace GMODEL {

class RoleModel {
 public:
  Notified<RoleNotify> notify;

  // From the role view
  void loadRoles();
  int getRecentPos() const;         // of the role played last; -1 when there is none
  bool checkCreateRole(int& slot);  // is there room for another?
  bool submitCreateRole(const std::string& name, int occupation, int sex);
  bool startGame();
  bool startGame(int position);  // with that role
  void deleteRole() const { askToDelete(selectedRole()); }
  static void askToDelete(const GASSIST::GChoiceRole* role);  // null: nobody
  void exitGame();
  void selectRole(int position);
  const std::vector<GASSIST::GChoiceRole*>& getDeleteRoles() const;
  void onResumeRole(int index);    // asks, then restores the deleted role
  void deleteRoleReal(int index);  // asks, then deletes it for good

  // From the network, once the role list is up to date
  void onRoleListReplaced();  // the records that the view was given are gone
  void onRoleCreated(const std::string& name);
  void roleCreateResp(int code);
  void onRoleDeleted(const std::string& name);
  void roleDeleteResp(int code);
  void roleRestoreResp(int code, const std::string& name);
  void roleDeleteRealResp(int code, const std::string& name);
  void onLoginBusy();
  void onLoginError(int code);
  void releaseNotify() { notify = nullptr; }

  /// Each frame of the role scene: the resources, the network, the sounds.
  void update(float dt);

 private:
  GASSIST::GChoiceRole* selectedRole() const;
  GASSIST::GChoiceRole* deletedRole(int index) const;  // or null, and the player is told to choose one
  void showRoles(int selected);
  void stopEntering();
  void leaveLostConnection();
  void endLostRequest(float dt);

  int selected_ = -1;
  std::string entering_;         // the role that the player wants to enter with; empty once he doesn't
  GASSIST::GSimpleTimer retry_;  // runs while the server is busy
  bool knowsOfRush_ = false;     // that it is busy
  float waited_ = 0;             // seconds, for an answer
  bool lost_ = false;            // the connection, and the player was told
};

}  // namespace GMODEL
