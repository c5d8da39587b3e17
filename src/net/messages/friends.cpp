// Friends, the blacklist and mail.
#include "base/Pending.h"
#include "model/team/FriendModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"

namespace GNET {

void GNetReqeustMgr::requestSendMail(const std::string& receiver, const std::string& title, const std::string& body,
                                     bool flag) {
  request(GMsg(ExtRequestId::SendMail, receiver, title, GMsg::LongText{body}, flag));
}

void GNetReqeustMgr::requestAddFriend(const std::string& name) {
  if (classic()->isFriend(name) || models()->getFriendModel()->isFriend(name)) {
    models()->showTipDialog(GSET::text(TextKey::target_is_friend));
  } else if (name == host()->getName()) {
    models()->getMessageModel()->addMessage(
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
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("on add friend response %s : %d \n", name.c_str(), result);
  if (!isDone(result)) return;
  const auto [online, sex, occupation, level] = read<u8, u8, u8, u16>(msg);
  const FriendItem item{name, level, occupation, sex, online};
  classic()->onFriendAdded(item);
  models()->getFriendModel()->onAddFriend(item);
}

void GNetReqeustMgr::onDeleteFriendResponse(GMsg* msg) {
  stopWaiting();
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("on delete friend response %s : %d \n", name.c_str(), result);
  if (!isDone(result)) return;
  classic()->onFriendDeleted({name});
  models()->getFriendModel()->onDelFriend({name});
}

void GNetReqeustMgr::onSendMailResponse(GMsg* msg) {
  stopWaiting();
  if (const int result = read<u8>(msg)) {
    engine::log("on send mail response %d \n", result);
  } else {
    engine::log("on send mail response %d mailID = 0x%llX\n", result, read<unsigned long long>(msg));
  }
  reportPing();
}

void GNetBehaviorMgr::onAddBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllFrinedsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onPlayerOnlineNotify(GMsg*) { PENDING(); }

}  // namespace GNET
