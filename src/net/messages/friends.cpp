// Friends, the blacklist and mail.
#include "model/chat/ErrorMgr.h"
#include "base/Pending.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/team/FriendModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;
using GMODEL::ModelManager;

namespace GNET {

namespace {

/// True when the result is no error; else the player is told.
bool isDone(int result) {
  if (result) GASSIST::ErrorMgr::getInstance()->notifyErrorMsg(uint8_t(result));
  return !result;
}

}  // namespace

void GNetReqeustMgr::requestSendMail(const std::string& receiver, const std::string& title, const std::string& body,
                                     bool flag) {
  request(GMsg(ExtRequestId::SendMail, receiver, title, GMsg::LongText{body}, flag));
}

void GNetReqeustMgr::requestAddFriend(const std::string& name) {
  auto* models = ModelManager::getInstance();
  if (GGAME::ClassicListener::getInstance()->isFriend(name) || models->getFriendModel()->isFriend(name)) {
    models->showTipDialog(GSET::text(TextKey::target_is_friend));
  } else if (name == GPlayerHost::getInstance()->getName()) {
    models->getMessageModel()->addMessage(
        {.type = GGAME::MSG_SYSTEM, .content = GSET::text(TextKey::err_add_self_friend)});
  } else {
    request(GMsg(ExtRequestId::AddFriend, name), false);
  }
}

void GNetReqeustMgr::requestDeleteFriend(const std::string& name) {
  request(GMsg(ExtRequestId::DeleteFriend, name), false);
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
  GGAME::ClassicListener::getInstance()->onFriendAdded(item);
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
  GGAME::ClassicListener::getInstance()->onFriendDeleted(item);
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

void GNetBehaviorMgr::onAddBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllFrinedsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onPlayerOnlineNotify(GMsg*) { PENDING(); }

}  // namespace GNET
