// Entering and leaving the game.
#include "engine/scene/director.h"
#include "model/entry/LoginListener.h"
#include "model/entry/RoleListener.h"
#include "model/entry/RoleModel.h"
#include "model/hud/PanelModel.h"
#include "model/voice/SpeechModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "scene/Family.h"
#include "scene/GSceneGame.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"

using GASSIST::GChoiceRoleMgr;
using GGAME::GGameMgr;

namespace GNET {

namespace {

// The one refusal that onEnterGameRefused treats apart: it goes to an onLoginBusy, while other
// codes count as errors.
constexpr int serverBusy = 93;

auto* roleModel() { return models()->getRoleModel(); }

// False also when no scene runs at all. Scenes are told apart by name, so this holds only as long
// as no other scene uses GSceneGame's name.
bool isGameSceneRunning() {
  const auto* running = engine::Director::runningScene();
  return running && running->name() == GGAME::GSceneGame::sceneName;
}

// Does nothing if the game scene already runs, so a second answer to entering keeps the scene and
// its map. If the scene can't be created, the current one stays.
void startGameScene() {
  if (isGameSceneRunning()) return;
  const auto game = GGAME::GSceneGame::create();
  if (!game) return;
  // The world is covered before the scene is shown, since its map only comes later with
  // DoGameMessage_EnterMap.
  game->coverWorld();
  roleModel()->releaseNotify();
  GGAME::changeScene(game);
}

// Takes a factory instead of a finished scene, so that the next scene is built only after the map
// has been left and the models are empty. A scene created earlier could pick up data that clear()
// is about to remove.
void leaveGame(const GGAME::Family::SceneFactory& createNextScene) {
  if (auto* game = GGameMgr::getInstance()->sceneGame) game->leaveMap();
  models()->clear();
  GGAME::changeScene(createNextScene());
}

// Reasons 0 and 1 have texts of their own. Any other shares one text with the number behind it, so
// reason 7 ends in "(7)".
std::string rejectionText(int reason) {
  if (reason == 0) return GSET::text(TextKey::err_login_kicked_tip);
  if (reason == 1) return GSET::text(TextKey::err_manager_kicked_tip);
  return GSET::text(TextKey::err_other_kicked_tip) + "(" + std::to_string(reason) + ")";
}

}  // namespace

void GNetReqeustMgr::requestEnterGame(const std::string& roleName) {
  request(GMsg(ClientMsgId::EnterGame, roleName, seconds()));
}

void GNetReqeustMgr::requestCreateRole(const std::string& name, unsigned char occupation, unsigned char sex) {
  request(GMsg(ClientMsgId::CreateRole, name, occupation, sex));
}

void GNetReqeustMgr::requestDeleteRole(const std::string& name) { request(GMsg(ClientMsgId::DeleteRole, name)); }

void GNetReqeustMgr::requestRestoreRole(const std::string& name) { request(GMsg(ClientMsgId::RestoreRole, name)); }

void GNetReqeustMgr::requestDeleteRoleReal(const std::string& name) {
  request(GMsg(ClientMsgId::DeleteRoleReal, name));
  engine::log("GNetReqeustMgr::requestDeleteRoleReal name = %s \n", name.c_str());
}

void GNetReqeustMgr::onEnterGameResp(bool ok, const std::string& text, const std::string& name, unsigned short id) {
  stopWaiting();
  engine::log("on EnterGame Resp %d, %s, %s, %d\n", ok, text.c_str(), name.c_str(), id);
  // The host gets its id and name before the scene starts, so whatever the scene does on creation
  // already finds them set.
  host()->setID(id);
  host()->setRoleName(name);
  if (ok) startGameScene();
  reportPing();
}

void GNetReqeustMgr::onCreateRoleResp(int result, const std::string& name, unsigned char occupation,
                                      unsigned char sex) {
  stopWaiting();
  engine::log("on CreateRole Resp %d, %s, %d, %d \n", result, name.c_str(), occupation, sex);
  auto* model = roleModel();
  if (result == 0) {
    // The list of roles changes first, then the scene is told, then the model. Both can therefore
    // look the new role up in the list when they hear of it.
    GChoiceRoleMgr::getInstance()->roleAdd(name, 1, occupation, sex, "", "", "");
    if (auto* scene = GGameMgr::getInstance()->sceneRole) scene->updateRoleChangeCreate(name);
    model->onRoleCreated(name);
  }
  // Called for success and failure alike, and on success only after onRoleCreated has run.
  model->roleCreateResp(result);
  reportPing();
}

void GNetReqeustMgr::onDeleteRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on DeleteRole Resp %d, %s \n", result, name.c_str());
  auto* model = roleModel();
  if (result == 0) {
    // Same order as for a new role: the list first, then the scene if there is one, then the
    // model. The name is the key in all three.
    GChoiceRoleMgr::getInstance()->roleDelete(name);
    if (auto* scene = GGameMgr::getInstance()->sceneRole) scene->updateRoleChangeDelete(name);
    model->onRoleDeleted(name);
  }
  model->roleDeleteResp(result);
  reportPing();
}

void GNetReqeustMgr::onRestoreRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on RestoreRole Resp %d, %s \n", result, name.c_str());
  // Only a result of 0 changes the list, but the model hears of every result together with the
  // name.
  if (result == 0) GChoiceRoleMgr::getInstance()->roleRestore(name);
  roleModel()->roleRestoreResp(result, name);
}

void GNetReqeustMgr::onDeleteRoleRealResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("GNetReqeustMgr::onDeleteRoleRealResp %d, %s \n", result, name.c_str());
  if (result == 0) GChoiceRoleMgr::getInstance()->roleDeleteReal(name);
  roleModel()->roleDeleteRealResp(result, name);
}

// Returns 1 if the login was accepted and 0 if not. A refusal has two receivers: while
// reconnecting there is a game to give up, which onReconnectRefused does; otherwise the login
// listener reports the code.
int GNetWorkMgr::DoGameMessage_LoginVerifycode(GMsg* msg) {
  if (const int result = read<u8>(msg)) {
    state_ == ChannelReconnect ? onReconnectRefused() : GMODEL::LoginListener::current()->onVerifyFail(result);
    engine::log("verficode Error\n");
    return 0;
  }
  engine::log("verficode success \n");
  // The result byte has been read by now, so Reset continues with the roles behind it. The list
  // must be filled before the model and the listener are told, because both calls announce it as
  // ready.
  GChoiceRoleMgr::getInstance()->Reset(msg);
  roleModel()->onRoleListReplaced();
  GMODEL::LoginListener::current()->onVerifySuccess();
  return 1;
}

/// Hands on the result and the role's name.
static void onRoleAnswer(GMsg* msg, void (GNetReqeustMgr::*take)(int result, const std::string& name)) {
  // Deletion, restoring and final deletion are answered with the same two fields, so one reader
  // serves all three and only the method differs. Creation sends two more fields and reads its
  // own.
  const auto [result, name] = read<u8, Text>(msg);
  (GNetReqeustMgr::getInstance()->*take)(result, name);
}

void GNetWorkMgr::DoGameMessage_RoleCreate(GMsg* msg) {
  const auto [result, name, occupation, sex] = read<u8, Text, u8, u8>(msg);
  GNetReqeustMgr::getInstance()->onCreateRoleResp(result, name, occupation, sex);
}

void GNetWorkMgr::DoGameMessage_RoleDelete(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onDeleteRoleResp); }

void GNetWorkMgr::DoGameMessage_RoleRestore(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onRestoreRoleResp); }

void GNetWorkMgr::DoGameMessage_RoleDeleteReal(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onDeleteRoleRealResp); }

int GNetWorkMgr::DoGameMessage_EnterGame(GMsg* msg) {
  // The result comes first, and a refusal ends here without touching the fields behind it. Any
  // code but 0 is a refusal.
  if (const int result = read<u8>(msg)) {
    onEnterGameRefused(result);
    return 0;
  }
  const auto [text, name, id, advert, safeAreaCross] = read<Text, Text, u16, LongText, u8>(msg);
  auto* hub = GGameMgr::getInstance();
  // Both values are stored before onEnterGameResp, because that call may create the game scene at
  // once and the scene would otherwise start with the old ones.
  hub->advertText = advert;
  hub->safeAreaCross = safeAreaCross;
  engine::log("enter game name = %s nav = %s safeAreaCross = %d \n", name.c_str(), advert.c_str(), safeAreaCross);
  GNetReqeustMgr::getInstance()->onEnterGameResp(true, text, name, id);
  return 1;
}

void GNetWorkMgr::onEnterGameRefused(int result) {
  // Comes before the early return, so that the wait for the answer ends even when there is no
  // scene to show the refusal.
  GNetReqeustMgr::getInstance()->stopWaiting();
  engine::log("enter game  busy \n");
  auto* hub = GGameMgr::getInstance();
  if (!engine::Director::runningScene()) return;
  // With the game scene running, a refusal matters in two cases: a busy server is shown by the
  // scene, and any other code during a reconnect gives up the game. Outside a reconnect such a
  // code has no effect here.
  if (isGameSceneRunning()) {
    if (result != serverBusy && state_ == ChannelReconnect) onReconnectRefused();
    if (result == serverBusy && hub->sceneGame) hub->sceneGame->onLoginBusy();
  } else if (result == serverBusy) {
    // Without a role scene, the role model takes the news instead, so a busy server is reported
    // either way.
    hub->sceneRole ? hub->sceneRole->onLoginBusy() : roleModel()->onLoginBusy();
  } else {
    roleModel()->onLoginError(result);
    engine::log("enter game  error %d \n", result);
  }
}

void GNetBehaviorMgr::requestActiveGame() { post(ClientMsgId::ActiveGame); }

/// The gateway no longer knows the player, and asking again won't change that: only a new login helps.
void GNetWorkMgr::onReconnectRefused() {
  // Runs again inside logInAgain, so giveUpGame has to bear being called twice. The first call
  // matters because the player may leave the dialog open for a long time.
  giveUpGame();
  models()->getPanelModel()->onLineLost(false);  // it stays lost, but nobody takes it up again
  // Without Dialogs there is nothing the player could confirm, so the new login starts
  // immediately. Otherwise it waits as the dialog's callback, which holds this manager by plain
  // pointer.
  if (!GGAME::Dialogs::exists()) return logInAgain();
  GGAME::dialogs::news(GSET::text(TextKey::err_login_time_mobile_tip), [this] { logInAgain(); });
}

// The line no longer counts as lost once the player goes back to the login. leaveGame comes last,
// since it clears the models and replaces the scene.
void GNetWorkMgr::logInAgain() {
  giveUpGame();
  setLineLost(false);
  leaveGame(GGAME::Family::current().createLoginScene);
}

void GNetWorkMgr::DoGameMessage_EnterMap(GMsg* msg) {
  const auto [file, name, x, y, direction] = read<Text, Text, u16, u16, u8>(msg);
  auto* running = engine::Director::runningScene();
  if (!running) return engine::log("game scene is null \n");
  // The running scene may be the login or role scene, for which a map makes no sense. The cast
  // then gives null and the message is only logged.
  auto* game = dynamic_cast<GGAME::GSceneGame*>(running);
  if (!game) return engine::log("game scene is not standard \n");
  game->enterMap(file, name, x, y, direction);
}

void GNetWorkMgr::DoGameMessage_ActivePlayer(GMsg* msg) {
  const auto [id, mode] = read<u16, u8>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  // The host is set to PlayActive whatever mode the message holds; for other players the byte is
  // taken as it comes.
  player->playMode = isHost(id) ? GCORE::PlayActive : GCORE::PlayMode(mode);
  player->onActivePlayer();
  // What follows belongs to the host alone: its activation is the moment the game becomes visible,
  // so the cover goes, the voice channel is joined and the advert is removed. Without this return,
  // any player being activated would trigger it.
  if (!isHost(id)) return;
  if (auto* cover = GGameMgr::getInstance()->getGameActiveLayer()) cover->setVisible(false);
  models()->getSpeechModel()->joinLastChannel();
  GGAME::UIRoot::getInstance()->removeAdvert();
}

void GNetWorkMgr::DoGameMessage_Rejected(GMsg* msg) {
  const int reason = read<u8>(msg);
  engine::log("been Rejected %d\n", reason);
  // Set before giveUpGame and the listener's call, so that code run by either already sees that
  // the server has rejected the player.
  GGameMgr::getInstance()->rejected = true;
  giveUpGame();
  GMODEL::LoginListener::current()->onLoginClose();  // what that says gives way to the reason
  models()->getPanelModel()->onLineLost(false);      // what was lost isn't taken up again
  GGAME::dialogs::news(rejectionText(reason), engine::Director::end);
}

void GNetBehaviorMgr::requestOut() { post(ExtRequestId::Out); }
void GNetBehaviorMgr::requestLeaveQuote(int value) { post(ClientMsgId::LeaveQuote, u32(value)); }

void GNetWorkMgr::onResp_Retreat(GMsg* msg) {
  // Any result but 0 keeps the player in the game, and only the panel is told.
  if (read<u8>(msg) != 0) return models()->getPanelModel()->onOutGameRefused();
  // On success the roles follow the result, as they do after a login. They are read before
  // leaveGame, so the role scene it creates finds the fresh list.
  GChoiceRoleMgr::getInstance()->Reset(msg);
  models()->getPanelModel()->outGame = false;
  leaveGame(GGAME::Family::current().createRoleScene);
}

}  // namespace GNET
