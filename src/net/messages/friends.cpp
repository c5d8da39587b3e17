// Friends, the blacklist and mail.
#include "model/team/FriendModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "widget/Dialogs.h"

namespace GNET {
namespace {

FriendItem readAdded(const Text& name, GMsg* msg) {
  const auto [online, sex, occupation, level] = read<u8, u8, u8, u16>(msg);
  return {name, level, occupation, sex, online};
}

std::vector<FriendItem> readListed(GMsg* msg) {
  std::vector<FriendItem> items;
  for (int left = read<u8>(msg); left > 0; --left) {
    const auto [name, sex, occupation, level, online] = read<Text, u8, u8, u16, u8>(msg);
    items.push_back({name, level, occupation, sex, online});
  }
  return items;
}

}  // namespace

void GNetReqeustMgr::requestSendMail(const std::string& receiver, const std::string& title, const std::string& body,
                                     bool flag) {
  request(GMsg(ExtRequestId::SendMail, receiver, title, GMsg::LongText{body}, flag));
}

void GNetReqeustMgr::requestAddFriend(const std::string& name) {
  // Not the model beside a classic window: it counts the blacklist too, from which that window makes friends again.
  if (GGAME::ClassicListener::exists() ? classic()->isFriend(name) : models()->getFriendModel()->isFriend(name)) {
    GGAME::dialogs::tell(GSET::text(TextKey::target_is_friend));
  } else if (name == host()->getName()) {
    addSystemLine(GSET::text(TextKey::err_add_self_friend));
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
  const FriendItem item = readAdded(name, msg);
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

void GNetBehaviorMgr::requestAddBlacklist(const Text& name) { post(ExtRequestId::AddBlacklist, name); }
void GNetBehaviorMgr::requestDeleteBlacklist(const Text& name) { post(ExtRequestId::DeleteBlacklist, name); }
void GNetBehaviorMgr::requestQueryAllFriends() { post(ExtRequestId::QueryAllFriends); }
void GNetBehaviorMgr::requestQueryAllBlacklist() { post(ExtRequestId::QueryAllBlacklist); }
void GNetBehaviorMgr::requestIsPlayerOnline(const Text& name) { post(ExtRequestId::IsPlayerOnline, name); }

void GNetBehaviorMgr::onAddBlacklistResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  if (!isDone(result)) return;
  const FriendItem item = readAdded(name, msg);
  classic()->onBlacklistAdded(item);
  models()->getFriendModel()->onAddBlacklist(item);
}

void GNetBehaviorMgr::onDeleteBlacklistResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  if (!isDone(result)) return;
  classic()->onBlacklistDeleted({name});
  models()->getFriendModel()->onDelBlacklist({name});
}

void GNetBehaviorMgr::onQueryAllFrinedsResp(GMsg* msg) {
  const auto items = readListed(msg);
  classic()->onFriends(items);
  models()->getFriendModel()->onFriendsResp(items);
}

void GNetBehaviorMgr::onQueryAllBlacklistResp(GMsg* msg) {
  const auto items = readListed(msg);
  classic()->onBlacklist(items);
  models()->getFriendModel()->onBlacklistsResp(items);
}

void GNetBehaviorMgr::onPlayerOnlineNotify(GMsg* msg) {
  const auto [name, online] = read<Text, u8>(msg);
  const FriendItem item{.name = name, .online = online};
  classic()->onFriendOnline(item);
  models()->getFriendModel()->onOnlineNotify(item);
}

}  // namespace GNET
