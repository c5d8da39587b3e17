/*
 * Keeps the chosen role and carries the role view's wishes to the server: create, delete, restore,
 * enter. Requests go out through requests(); answers come back to the methods below, which tell
 * the player, choose again and refresh the view. Entering is the one wish that lasts: entering_
 * holds the name and retry_ repeats the request while the server is busy, until stopEntering ends
 * both. update drives all of it each frame, including the watch over a lost connection and an
 * unanswered request.
 */
#include "model/entry/RoleModel.h"

#include "base/StringTool.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/entry/RoleListener.h"
#include "model/entry/RoleNotify.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "res/GResMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/Family.h"
#include "widget/Dialogs.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"

namespace GMODEL {
namespace {

namespace dialogs = GGAME::dialogs;

constexpr int busyRetryPeriod = 500;            // ms
constexpr float longestAnswer = 10;             // seconds
constexpr int nameExists = 11, roleBanned = 6;  // answers

auto& account() { return *GASSIST::GChoiceRoleMgr::getInstance(); }
auto* requests() { return GNET::GNetReqeustMgr::getInstance(); }
RoleListener* classicScene() { return GGAME::GGameMgr::getInstance()->sceneRole; }

std::string about(const std::string& role, const char* textKey) { return role + " " + GSET::text(textKey); }

/// Not every keyboard can write the end of a name.
void refuseName() {
  const std::string rule = GSET::text("err_role_format_tip"), example = GSET::text("role_name_example");
  // Without an example there is nothing to copy, so the rule stands alone with no question.
  if (example.empty()) return dialogs::tell(rule);
  const bool byTouch = GGAME::GGameMgr::isMobile();
  // The example is captured by value, as the player answers after this function has returned.
  dialogs::confirm(rule + "\n" + about(example, byTouch ? "copy_role_name_mobile_tip" : "copy_role_name_tip"),
                   [example] { engine::TextInput::setClipboard(example); });
}

}  // namespace

void RoleModel::showRoles(int selected) {
  // Comes before the test for a view, so a changed list ends entering even when nobody shows it.
  // Without a view selected_ stays as it was.
  stopEntering();
  if (!notify) return;
  selected_ = selected;
  notify->onUpdateRole(account().roles, selected);
}

GASSIST::GChoiceRole* RoleModel::selectedRole() const { return account().getRole(selected_); }

GASSIST::GChoiceRole* RoleModel::deletedRole(int index) const {
  const auto& deleted = account().deletedRoles;
  // A bad index is told to the player right here, so callers just return on null.
  if (index >= 0 && index < static_cast<int>(deleted.size())) return deleted[index];
  dialogs::tell(GSET::text("start_err_role_tip"));
  return nullptr;
}

// From the role view

void RoleModel::loadRoles() {
  // Lets update watch the connection again after an earlier loss.
  lost_ = false;
  // A negative position means the recent name isn't in the list; the first place is taken then.
  showRoles(std::max(getRecentPos(), 0));
}

int RoleModel::getRecentPos() const { return account().getRolePos(account().recentName); }

bool RoleModel::checkCreateRole(int& slot) {
  const size_t count = account().roles.size();
  const bool room = count < GASSIST::GChoiceRoleMgr::maxRoles;
  if (room) stopEntering();
  // The new role goes behind the last: with two roles and room left the slot is 2. A full list
  // gives -1.
  slot = room ? static_cast<int>(count) : -1;
  if (!room) dialogs::tell(GSET::text("create_role_tip"));
  return room;
}

bool RoleModel::submitCreateRole(const std::string& name, int occupation, int sex) {
  using GASSIST::StringTool;
  // Entering ends even if the name is refused next.
  stopEntering();
  if (name.empty() || !StringTool::validName(name) || StringTool::hasSensitiveWords(name)) {
    refuseName();
    return false;
  }
  // Both numbers shrink to one byte, so only 0 to 255 arrive unchanged.
  requests()->requestCreateRole(name, static_cast<unsigned char>(occupation), static_cast<unsigned char>(sex));
  return true;
}

/// Whoever turns to something else doesn't want to find himself in the world.
void RoleModel::stopEntering() {
  entering_.clear();
  // A timer left running would send an enter request with the name just cleared.
  retry_.killTimer();
  knowsOfRush_ = false;
}

bool RoleModel::startGame() {
  const auto* role = selectedRole();
  if (!role) {
    dialogs::tell(GSET::text("start_err_role_tip"));
    return false;
  }
  // Must come before entering_ is set, because it clears that name. It also lets the rush be told
  // again for this attempt.
  stopEntering();
  entering_ = role->name;
  requests()->requestEnterGame(entering_);
  return true;
}

bool RoleModel::startGame(int position) {
  // The choice moves even if no role is there; startGame then tells the player.
  selected_ = position;
  return startGame();
}

void RoleModel::askToDelete(const GASSIST::GChoiceRole* role) {
  if (!role) return;
  // An answer may change the list, and the choice, before the player says yes.
  dialogs::confirm(about('"' + role->name + '"', "delete_role_tip"), [name = role->name] {
    if (account().getRolePos(name) >= 0) requests()->requestDeleteRole(name);
  });
}

void RoleModel::exitGame() { dialogs::confirm(GSET::text("main_tip_confirm_exit"), engine::Director::end); }

void RoleModel::selectRole(int position) {
  // Acts on a full list only; with fewer roles than maxRoles the call changes nothing.
  if (account().roles.size() < GASSIST::GChoiceRoleMgr::maxRoles) return;
  auto* role = account().getRole(position);
  if (!role) return;
  // Choosing the same role again doesn't interrupt its entering.
  if (position != selected_) stopEntering();
  selected_ = position;
  if (notify) notify->onRoleSelected(role, position);
}

const std::vector<GASSIST::GChoiceRole*>& RoleModel::getDeleteRoles() const { return account().deletedRoles; }

void RoleModel::onResumeRole(int index) {
  const auto* role = deletedRole(index);
  if (!role) return;
  // A restored role takes a place in the list, so a full one is refused before the question is
  // asked.
  if (account().roles.size() >= GASSIST::GChoiceRoleMgr::maxRoles) return dialogs::tell(GSET::text("create_role_tip"));
  dialogs::confirm(about(role->name, "restore_role_tip"),
                   [name = role->name] { requests()->requestRestoreRole(name); });
}

void RoleModel::deleteRoleReal(int index) {
  const auto* role = deletedRole(index);
  if (!role) return;
  dialogs::confirm(about(role->name, "delete_forever_role_tip"),
                   [name = role->name] { requests()->requestDeleteRoleReal(name); });
}

// From the network

void RoleModel::onRoleListReplaced() {
  // The old position may mean another role in the new list, so the choice is found again by the
  // recent name.
  const int recent = std::max(getRecentPos(), 0);
  showRoles(recent);
  if (auto* scene = classicScene()) scene->showRoles(recent);
  if (notify) notify->onRoleRestore(true);
}

void RoleModel::onRoleCreated(const std::string& name) { showRoles(account().getRolePos(name)); }

void RoleModel::roleCreateResp(int code) {
  if (code) dialogs::tell(GSET::text(code == nameExists ? "create_role_error_name_exist" : "create_role_error_exist"));
  if (notify) notify->onRoleCreated(code == 0);
}

// The first role is chosen after a deletion, or -1 for none when the list is empty.
void RoleModel::onRoleDeleted(const std::string& /*name*/) { showRoles(account().roles.empty() ? -1 : 0); }

void RoleModel::roleDeleteResp(int code) {
  if (code) dialogs::tell(GSET::text("error_delete_role"));
  if (notify) notify->onRoleDeleted(code == 0);
}

void RoleModel::roleRestoreResp(int code, const std::string& name) {
  if (code) return dialogs::tell(GSET::text("error_restore_role"));
  dialogs::tell(about(name, "succes_restore_role"));
  // The choice stays if it still leads to a role, or if the list is empty and there is nothing
  // better. Otherwise the first role is taken.
  const bool keeps = account().roles.empty() || selectedRole();
  showRoles(keeps ? selected_ : 0);
  if (notify) notify->onRoleRestore(true);
}

void RoleModel::roleDeleteRealResp(int code, const std::string& name) {
  if (code) return dialogs::tell(GSET::text("delete_failed_role_tip"));
  dialogs::tell(about(name, "delete_success_role_tip"));
  // The view hears of a final deletion through the same call as of a restored role.
  if (notify) notify->onRoleRestore(true);
}

void RoleModel::onLoginBusy() {
  // Empty once the player has turned away: a late busy answer then starts no new try.
  if (entering_.empty()) return;
  retry_.setTimer(busyRetryPeriod);
  // The exchange answers the old value, so the rush is told at the first busy answer and the later
  // tries of this attempt stay silent.
  if (!std::exchange(knowsOfRush_, true)) dialogs::tell(GSET::text("err_login_push_tip"));
}

void RoleModel::onLoginError(int code) {
  if (code != roleBanned) return dialogs::tell(GSET::text("error_login_role") + "(" + std::to_string(code) + ")");
  const auto* role = selectedRole();
  // The end of the ban is shown only if the role carries a text for it.
  const bool hasEnd = role && !role->banned.empty();
  dialogs::tell(hasEnd ? GSET::text("error_forbid_role_time") + role->banned : GSET::text("error_forbid_role"));
}

/// Nobody reconnects here, and without the gateway no button does anything: only a new login helps.
void RoleModel::leaveLostConnection() {
  // Set first, so update neither comes back here in the next frame nor goes on counting for a lost
  // answer.
  lost_ = true;
  stopEntering();
  // After a rejection neither the connection nor the scene is touched here.
  if (GGAME::GGameMgr::getInstance()->rejected) return;  // which the player is told
  GNET::GNetWorkMgr::getInstance()->close();             // it may wake, and an old answer lead into the world
  dialogs::tell(GSET::text("err_login_time_mobile_tip"),
                [] { GGAME::changeScene(GGAME::Family::current().createLoginScene()); });
}

/// While an answer is awaited nothing else can be asked: one that was lost must not hold the player for ever.
void RoleModel::endLostRequest(float dt) {
  // Grows only while a request is out and falls to 0 in a frame without one. With frames of 0.5
  // seconds the twentieth reaches 10 and gives the request up.
  waited_ = requests()->isRequesting() ? waited_ + dt : 0;
  if (waited_ < longestAnswer) return;
  requests()->stopWaiting();
  dialogs::tell(GSET::text("err_login_server_tip"));
}

void RoleModel::update(float dt) {
  GRES::GResMgr::getInstance()->update(dt);
  auto* network = GNET::GNetWorkMgr::getInstance();
  // Runs before the checks below, so that they judge the connection and the waiting request as
  // they stand after this frame's network work.
  network->update(dt);
  // The connection is only missed while a role view or the classic scene is there.
  const bool isShown = notify || classicScene();
  if (isShown && !lost_ && !network->isOnline()) leaveLostConnection();
  if (!lost_) endLostRequest(dt);
  // Stands before the timer, so typing cancels a retry that would fall due in this very frame.
  if (engine::TextInput::isTyping()) stopEntering();  // the name of another hero
  if (retry_.update(dt)) {
    // One try for each busy answer: the timer stops here, and only onLoginBusy sets it again.
    retry_.killTimer();
    requests()->requestEnterGame(entering_);
  }
  GRES::GTzFloorVoiceMgr::getInstance()->update(dt);
}

RoleModel* ModelManager::getRoleModel() { return get<RoleModel>(); }

}  // namespace GMODEL
