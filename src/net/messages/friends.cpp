// Friends, the blacklist and mail.
#include "model/friends/FriendModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"

namespace GNET {
namespace {

// Reads what follows the name and the result, so it may only be called after both and only if the
// result was good. The item wants a different order than the message has, and several fields are
// bytes: swapping two of them would still compile.
FriendItem readAdded(const Text& name, GMsg* msg) {
  const auto [online, sex, occupation, level] = read<u8, u8, u8, u16>(msg);
  return {name, level, occupation, sex, online};
}

// A byte gives the number of entries, so at most 255 arrive in one list; 0 gives an empty one.
// Unlike in readAdded, the online flag comes last in each entry.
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
  // The model decides first. If it says no, nothing is sent and no answer will come.
  if (models()->getFriendModel()->mayAddFriend(name)) request(GMsg(ExtRequestId::AddFriend, name), false);
}

void GNetReqeustMgr::requestDeleteFriend(const std::string& name) {
  request(GMsg(ExtRequestId::DeleteFriend, name), false);
}

void GNetReqeustMgr::onAddFriendResponse(GMsg* msg) {
  stopWaiting();
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("on add friend response %s : %d \n", name.c_str(), result);
  // The friend's details are read only behind this check, since readAdded relies on a successful
  // reply.
  if (!isDone(result)) return;
  models()->getFriendModel()->onAddFriend(readAdded(name, msg));
}

void GNetReqeustMgr::onDeleteFriendResponse(GMsg* msg) {
  stopWaiting();
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("on delete friend response %s : %d \n", name.c_str(), result);
  if (!isDone(result)) return;
  // Only the name is filled in, so the model has to find the friend by that.
  models()->getFriendModel()->onDelFriend({name});
}

void GNetReqeustMgr::onSendMailResponse(GMsg* msg) {
  stopWaiting();
  // A result other than 0 is logged alone. In the else branch result is still in scope and is 0,
  // and only there is the mail's id read.
  if (const int result = read<u8>(msg)) {
    engine::log("on send mail response %d \n", result);
  } else {
    engine::log("on send mail response %d mailID = 0x%llX\n", result, read<unsigned long long>(msg));
  }
  reportPing();
}

// These requests go out through post, and their handlers end no wait, in contrast to the friend
// requests above.
void GNetBehaviorMgr::requestAddBlacklist(const Text& name) { post(ExtRequestId::AddBlacklist, name); }
void GNetBehaviorMgr::requestDeleteBlacklist(const Text& name) { post(ExtRequestId::DeleteBlacklist, name); }
void GNetBehaviorMgr::requestQueryAllFriends() { post(ExtRequestId::QueryAllFriends); }
void GNetBehaviorMgr::requestQueryAllBlacklist() { post(ExtRequestId::QueryAllBlacklist); }
void GNetBehaviorMgr::requestIsPlayerOnline(const Text& name) { post(ExtRequestId::IsPlayerOnline, name); }

void GNetBehaviorMgr::onAddBlacklistResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  if (!isDone(result)) return;
  // The reply has the same layout as the one for a new friend, so readAdded serves both.
  models()->getFriendModel()->onAddBlacklist(readAdded(name, msg));
}

void GNetBehaviorMgr::onDeleteBlacklistResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  if (!isDone(result)) return;
  models()->getFriendModel()->onDelBlacklist({name});
}

// The friends and the blacklist arrive in the same form; only the model's method tells them apart.
// An empty list is passed on too.
void GNetBehaviorMgr::onQueryAllFrinedsResp(GMsg* msg) { models()->getFriendModel()->onFriendsResp(readListed(msg)); }

void GNetBehaviorMgr::onQueryAllBlacklistResp(GMsg* msg) {
  models()->getFriendModel()->onBlacklistsResp(readListed(msg));
}

void GNetBehaviorMgr::onPlayerOnlineNotify(GMsg* msg) {
  const auto [name, online] = read<Text, u8>(msg);
  // Just the name and the online state are known here. The other fields keep their defaults, so
  // the model mustn't copy the whole item over a known friend.
  models()->getFriendModel()->onOnlineNotify({.name = name, .online = online});
}

}  // namespace GNET
