#include "net/GNetReqeustMgr.h"

#include "base/ErrorMgr.h"
#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/character/RemotePropertyModel.h"
#include "model/chat/MessageModel.h"
#include "model/entry/RoleModel.h"
#include "model/team/FriendModel.h"
#include "net/GNetWorkMgr.h"
#include "scene/ClassicListener.h"
#include "scene/GSceneGame.h"
#include "world/GChoiceRoleMgr.h"
#include "world/actors/GPlayerHost.h"

using GASSIST::GChoiceRoleMgr;
using GCORE::GPlayerHost;
using GMODEL::ModelManager;

namespace GNET {

namespace {

/// How a cast is aimed.
constexpr uint8_t castPlain = 0, castDirection = 1, castCell = 2, castTarget = 3;

auto* classic() { return GGAME::ClassicListener::getInstance(); }

/// The time as requests carry it.
uint32_t seconds() { return uint32_t(GBASE::GTime::getCurrentTick() / 1000); }

GGAME::Message line(GGAME::MessageTypeEnum type, const char* textKey) {
  GGAME::Message message;
  message.type = type;
  message.content = GSET::text(textKey);
  return message;
}

/// True when the result is no error; else the player is told.
bool isDone(int result) {
  if (result) GASSIST::ErrorMgr::getInstance()->notifyErrorMsg(uint8_t(result));
  return !result;
}

void startGameScene() {
  auto* running = engine::Director::runningScene();
  if (running && running->name() == GGAME::GSceneGame::sceneName) return;
  const auto game = GGAME::GSceneGame::create();
  if (!game) return;
  ModelManager::getInstance()->getRoleModel()->releaseNotify();
  GGAME::changeScene(game);
}

}  // namespace

void GNetReqeustMgr::request(GMsg&& msg, bool wait) {
  if (requesting_) {
    engine::log("is Requesting\n");
    return;
  }
  requestTime_ = GBASE::GTime::getCurrentTick();
  GNetWorkMgr::getInstance()->send(msg);
  requesting_ = wait && msg.ok();  // one that is too long stays here
}

void GNetReqeustMgr::requestEnterGame(const std::string& roleName) {
  request(GMsg(ClientMsgId::EnterGame, roleName, seconds()));
}

void GNetReqeustMgr::requestMove(GCORE::GCell cell) {
  request(GMsg(ClientMsgId::Move, uint16_t(cell.x), uint16_t(cell.y), seconds()));
}

void GNetReqeustMgr::requestAtk(unsigned short attack, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Attack, attack, uint8_t(direction), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill) {
  request(GMsg(ClientMsgId::Cast, skill, castPlain, seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Cast, skill, castDirection, uint8_t(direction), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y) {
  request(GMsg(ClientMsgId::Cast, skill, castCell, uint16_t(x), uint16_t(y), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y, unsigned char targetType,
                                 unsigned short targetId) {
  request(GMsg(ClientMsgId::Cast, skill, castTarget, uint16_t(x), uint16_t(y), targetType, targetId, seconds()));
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

void GNetReqeustMgr::requestSendMail(const std::string& receiver, const std::string& title, const std::string& body,
                                     bool flag) {
  request(GMsg(ExtRequestId::SendMail, receiver, title, GMsg::LongText{body}, flag));
}

void GNetReqeustMgr::requestAddFriend(const std::string& name) {
  auto* models = ModelManager::getInstance();
  if (classic()->isFriend(name) || models->getFriendModel()->isFriend(name)) {
    models->showTipDialog(GSET::text(TextKey::target_is_friend));
  } else if (name == GPlayerHost::getInstance()->getName()) {
    models->getMessageModel()->addMessage(line(GGAME::MSG_SYSTEM, TextKey::err_add_self_friend));
  } else {
    request(GMsg(ExtRequestId::AddFriend, name), false);
  }
}

void GNetReqeustMgr::requestDeleteFriend(const std::string& name) {
  request(GMsg(ExtRequestId::DeleteFriend, name), false);
}

void GNetReqeustMgr::requestCreateGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CreateGuild, name), false);
}

void GNetReqeustMgr::requestCloseGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CloseGuild, name), false);
}

void GNetReqeustMgr::requestSwitchPetState() { request(GMsg(ExtRequestId::SwitchPetState), false); }

void GNetReqeustMgr::requestLookEquip(unsigned short playerId) {
  request(GMsg(ExtRequestId::LookEquip, playerId), false);
}

int GNetReqeustMgr::ping() const { return int(GBASE::GTime::getCurrentTick() - requestTime_); }

void GNetReqeustMgr::reportPing() const { classic()->onPing(ping()); }

void GNetReqeustMgr::onEnterGameResp(bool ok, const std::string& text, const std::string& name, unsigned short id) {
  stopWaiting();
  engine::log("on EnterGame Resp %d, %s, %s, %d\n", ok, text.c_str(), name.c_str(), id);
  auto* host = GPlayerHost::getInstance();
  host->setID(id);
  host->setRoleName(name.c_str());
  if (ok) startGameScene();
  reportPing();
}

void GNetReqeustMgr::onMoveResp(bool ok, int x, int y) {
  stopWaiting();
  GPlayerHost::getInstance()->onMoveRespFromNet(ok, x, y);
  reportPing();
}

void GNetReqeustMgr::onAtkResp(bool ok, unsigned short skill) {
  stopWaiting();
  GPlayerHost::getInstance()->onAtkRespFromNet(ok, skill);
  reportPing();
}

void GNetReqeustMgr::onCastResp(bool ok, unsigned short skill) {
  stopWaiting();
  GPlayerHost::getInstance()->onCastRespFromNet(ok, skill);
  reportPing();
}

void GNetReqeustMgr::onCommonResp() {
  stopWaiting();
  GPlayerHost::getInstance()->onMoveRespFromNet(false, -1, -1);
  engine::log("---GNetReqeustMgr::onCommonResp (%d, %d) ping = %d \n", -1, -1, ping());
  reportPing();
}

void GNetReqeustMgr::onCreateRoleResp(int result, const std::string& name, unsigned char occupation,
                                      unsigned char sex) {
  stopWaiting();
  engine::log("on CreateRole Resp %d, %s, %d, %d \n", result, name.c_str(), occupation, sex);
  auto* model = ModelManager::getInstance()->getRoleModel();
  if (result == 0) {
    GChoiceRoleMgr::getInstance()->roleAdd(name, 1, occupation, sex, "", "", "");
    classic()->onRoleCreated(name);
    model->onRoleCreated(name);
  }
  model->roleCreateResp(result);
  reportPing();
}

void GNetReqeustMgr::onDeleteRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on DeleteRole Resp %d, %s \n", result, name.c_str());
  auto* model = ModelManager::getInstance()->getRoleModel();
  if (result == 0) {
    GChoiceRoleMgr::getInstance()->roleDelete(name);
    classic()->onRoleDeleted(name);
    model->onRoleDeleted(name);
  }
  model->roleDeleteResp(result);
  reportPing();
}

void GNetReqeustMgr::onRestoreRoleResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("on RestoreRole Resp %d, %s \n", result, name.c_str());
  if (result == 0) GChoiceRoleMgr::getInstance()->roleRestore(name);
  ModelManager::getInstance()->getRoleModel()->roleRestoreResp(result, name);
}

void GNetReqeustMgr::onDeleteRoleRealResp(int result, const std::string& name) {
  stopWaiting();
  engine::log("GNetReqeustMgr::onDeleteRoleRealResp %d, %s \n", result, name.c_str());
  if (result == 0) GChoiceRoleMgr::getInstance()->roleDeleteReal(name);
  ModelManager::getInstance()->getRoleModel()->roleDeleteRealResp(result, name);
}

void GNetReqeustMgr::onAddFriendResponse(GMsg* msg) {
  stopWaiting();
  FriendItem item;
  item.name = msg->readString8();
  const int result = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log("on add friend response %s : %d \n", item.name.c_str(), result);
  if (!isDone(result)) return;
  item.online = uint8_t(msg->readChar8());
  item.sex = uint8_t(msg->readChar8());
  item.occupation = uint8_t(msg->readChar8());
  item.level = uint16_t(msg->readChar16());
  if (!msg->ok()) return;
  classic()->onFriendAdded(item);
  ModelManager::getInstance()->getFriendModel()->onAddFriend(item);
}

void GNetReqeustMgr::onDeleteFriendResponse(GMsg* msg) {
  stopWaiting();
  FriendItem item;
  item.name = msg->readString8();
  const int result = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log("on delete friend response %s : %d \n", item.name.c_str(), result);
  if (!isDone(result)) return;
  classic()->onFriendDeleted(item);
  ModelManager::getInstance()->getFriendModel()->onDelFriend(item);
}

void GNetReqeustMgr::onSendMailResponse(GMsg* msg) {
  stopWaiting();
  const int result = uint8_t(msg->readChar8());
  const auto mailId = static_cast<unsigned long long>(result ? 0 : msg->readChar64());
  if (!msg->ok()) return;
  if (result) {
    engine::log("on send mail response %d \n", result);
  } else {
    engine::log("on send mail response %d mailID = 0x%llX\n", result, mailId);
  }
  reportPing();
}

void GNetReqeustMgr::onCloseGuildResponse(GMsg* msg) {
  stopWaiting();
  const std::string guild = msg->readString8();
  const int result = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log("on recv close guild (%s) response %d \n", guild.c_str(), result);
  reportPing();
}

void GNetReqeustMgr::onPetState(GMsg* msg) {
  stopWaiting();
  const unsigned state = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log("on recv pets state %u \n", state);
  reportPing();
  auto* textKey = state == 1 ? TextKey::pet_rest_tip : TextKey::pet_attack_tip;
  ModelManager::getInstance()->getMessageModel()->addMessage(line(GGAME::MSG_TIP, textKey));
  auto* host = GPlayerHost::getInstance();
  host->onPetStateNotify(host->petId, state);
}

void GNetReqeustMgr::onRespLookEquip(GMsg* msg) {
  stopWaiting();
  const unsigned short playerId = uint16_t(msg->readChar16());
  const std::string equipment = msg->readString16();
  const std::string name = msg->readString8();
  const std::string guild = msg->readString8();
  const std::string title = msg->readString8();
  const unsigned short fashionId = uint16_t(msg->readChar16());
  if (!msg->ok()) return;
  engine::log("------------ onRespLookEquip fashionId = %d \n", fashionId);
  engine::log("on recv player equip %d name:%s, guild:%s, title:%s, %s\n", playerId, name.c_str(), guild.c_str(),
              title.c_str(), equipment.c_str());
  reportPing();
  classic()->onLookEquip(playerId, name, title, equipment);
  ModelManager::getInstance()->getRemotePropertyModel()->onLookEquip(playerId, name, guild, title, equipment,
                                                                     fashionId);
}

}  // namespace GNET
