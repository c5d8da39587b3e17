// Entering and leaving the game.
#include "base/Pending.h"
#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/entry/RoleModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "scene/ClassicListener.h"
#include "scene/GSceneGame.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using GASSIST::GChoiceRoleMgr;
using GCORE::GPlayerHost;
using GGAME::GGameMgr;
using GMODEL::ModelManager;

namespace GNET {

namespace {

constexpr int serverBusy = 93;

auto* roleModel() { return ModelManager::getInstance()->getRoleModel(); }

void startGameScene() {
  auto* running = engine::Director::runningScene();
  if (running && running->name() == GGAME::GSceneGame::sceneName) return;
  const auto game = GGAME::GSceneGame::create();
  if (!game) return;
  roleModel()->releaseNotify();
  GGAME::changeScene(game);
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
  auto* host = GPlayerHost::getInstance();
  host->setID(id);
  host->setRoleName(name.c_str());
  if (ok) startGameScene();
  reportPing();
}

void GNetReqeustMgr::onCreateRoleResp(int result, const std::string& name, unsigned char occupation,
                                      unsigned char sex) {
  stopWaiting();
  engine::log("on CreateRole Resp %d, %s, %d, %d \n", result, name.c_str(), occupation, sex);
  auto* model = roleModel();
  if (result == 0) {
    GChoiceRoleMgr::getInstance()->roleAdd(name, 1, occupation, sex, "", "", "");
    GGAME::ClassicListener::getInstance()->onRoleCreated(name);
    model->onRoleCreated(name);
  }
  model->roleCreateResp(result);
  reportPing();
}

void GNetReqeustMgr::onDeleteRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on DeleteRole Resp %d, %s \n", result, name.c_str());
  auto* model = roleModel();
  if (result == 0) {
    GChoiceRoleMgr::getInstance()->roleDelete(name);
    GGAME::ClassicListener::getInstance()->onRoleDeleted(name);
    model->onRoleDeleted(name);
  }
  model->roleDeleteResp(result);
  reportPing();
}

void GNetReqeustMgr::onRestoreRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on RestoreRole Resp %d, %s \n", result, name.c_str());
  if (result == 0) GChoiceRoleMgr::getInstance()->roleRestore(name);
  roleModel()->roleRestoreResp(result, name);
}

void GNetReqeustMgr::onDeleteRoleRealResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("GNetReqeustMgr::onDeleteRoleRealResp %d, %s \n", result, name.c_str());
  if (result == 0) GChoiceRoleMgr::getInstance()->roleDeleteReal(name);
  roleModel()->roleDeleteRealResp(result, name);
}

int GNetWorkMgr::DoGameMessage_LoginVerifycode(GMsg* msg) {
  const int result = uint8_t(msg->readChar8());
  if (!msg->ok()) return 0;
  if (result) {
    ModelManager::getInstance()->getLoginModel()->onVerifyFail(result);
    engine::log("verficode Error\n");
    return 0;
  }
  engine::log("verficode success \n");
  GChoiceRoleMgr::getInstance()->Reset(msg);
  roleModel()->onRoleListReplaced();
  ModelManager::getInstance()->getLoginModel()->onVerifySuccess();
  return 1;
}

/// Hands on the result and the role's name.
static void onRoleAnswer(GMsg* msg, void (GNetReqeustMgr::*take)(int result, const std::string& name)) {
  const int result = uint8_t(msg->readChar8());
  const std::string name = msg->readString8();
  if (msg->ok()) (GNetReqeustMgr::getInstance()->*take)(result, name);
}

void GNetWorkMgr::DoGameMessage_RoleCreate(GMsg* msg) {
  const int result = uint8_t(msg->readChar8());
  const std::string name = msg->readString8();
  const auto occupation = uint8_t(msg->readChar8());
  const auto sex = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  GNetReqeustMgr::getInstance()->onCreateRoleResp(result, name, occupation, sex);
}

void GNetWorkMgr::DoGameMessage_RoleDelete(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onDeleteRoleResp); }

void GNetWorkMgr::DoGameMessage_RoleRestore(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onRestoreRoleResp); }

void GNetWorkMgr::DoGameMessage_RoleDeleteReal(GMsg* msg) { onRoleAnswer(msg, &GNetReqeustMgr::onDeleteRoleRealResp); }

int GNetWorkMgr::DoGameMessage_EnterGame(GMsg* msg) {
  const int result = uint8_t(msg->readChar8());
  if (result) {
    onEnterGameRefused(result);
    return 0;
  }
  const std::string text = msg->readString8();
  const std::string name = msg->readString8();
  const auto id = uint16_t(msg->readChar16());
  const std::string advert = msg->readString16();
  const auto safeAreaCross = uint8_t(msg->readChar8());
  if (!msg->ok()) return 0;

  auto* hub = GGameMgr::getInstance();
  hub->advertText = advert;
  hub->safeAreaCross = safeAreaCross;
  engine::log("enter game name = %s nav = %s safeAreaCross = %d \n", name.c_str(), advert.c_str(), safeAreaCross);
  GNetReqeustMgr::getInstance()->onEnterGameResp(true, text, name, id);
  return 1;
}

void GNetWorkMgr::onEnterGameRefused(int result) {
  GNetReqeustMgr::getInstance()->stopWaiting();
  engine::log("enter game  busy \n");
  auto* hub = GGameMgr::getInstance();
  auto* scene = engine::Director::runningScene();
  if (!scene) return;
  if (scene->name() == GGAME::GSceneGame::sceneName) {
    if (result == serverBusy && hub->sceneGame) hub->sceneGame->onLoginBusy();
  } else if (!hub->sceneRole) {
    if (result == serverBusy) {
      roleModel()->onLoginBusy();
    } else {
      roleModel()->onLoginError(result);
      engine::log("enter game  error %d \n", result);
    }
  }
}

void GNetWorkMgr::DoGameMessage_InitializePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_UpdatePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_EnterMap(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_ActivePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_Rejected(GMsg*) { PENDING(); }
void GNetWorkMgr::onResp_Retreat(GMsg*) { PENDING(); }

void GNetBehaviorMgr::requestActiveGame() {
  GMsg msg(ClientMsgId::ActiveGame);
  GNetWorkMgr::getInstance()->send(msg);
}

}  // namespace GNET
