#include "model/team/FriendModel.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
auto entryOf(auto& list, const std::string& name) { return std::ranges::find(list, name, &FriendItem::name); }

}  // namespace

void FriendModel::loadFriends() { requests()->requestQueryAllFriends(); }
void FriendModel::loadBlacklist() { requests()->requestQueryAllBlacklist(); }
void FriendModel::delFriend(Name name) { GNET::GNetReqeustMgr::getInstance()->requestDeleteFriend(name); }
void FriendModel::addBlacklist(Name name) { requests()->requestAddBlacklist(name); }
void FriendModel::delBlacklist(Name name) { requests()->requestDeleteBlacklist(name); }

void FriendModel::addFriend(Name name) {
  if (isFriend(name)) return GGAME::dialogs::tell(GSET::text(TextKey::target_is_friend));
  if (isSelf(name)) return addSystemLine(GSET::text(TextKey::err_add_self_friend));
  GNET::GNetReqeustMgr::getInstance()->requestAddFriend(name);
}

void FriendModel::onFriendsResp(Items items) { show(friends_ = std::move(items)); }
void FriendModel::onBlacklistsResp(Items items) { show(blacklist_ = std::move(items)); }
void FriendModel::onDelFriend(const FriendItem& item) { remove(friends_, item.name); }
void FriendModel::onDelBlacklist(const FriendItem& item) { remove(blacklist_, item.name); }

void FriendModel::onAddFriend(const FriendItem& item) {
  friends_.push_back(item);
  show(friends_);
}

void FriendModel::onAddBlacklist(const FriendItem& item) {
  blacklist_.push_back(item);
  show(blacklist_);
}

void FriendModel::onOnlineNotify(const FriendItem& item) {
  for (Items* list : {&friends_, &blacklist_}) {
    const auto entry = entryOf(*list, item.name);
    if (entry == list->end()) continue;
    entry->online = item.online;
    return show(*list);
  }
}

void FriendModel::remove(Items& list, Name name) {
  const auto entry = entryOf(list, name);
  if (entry == list.end()) return;
  list.erase(entry);
  show(list);
}

void FriendModel::search(const std::string& part, bool inFriends) { show(inFriends ? friends_ : blacklist_, part); }

void FriendModel::clearSearch() {
  show(friends_);
  show(blacklist_);
}

void FriendModel::show(const Items& list, const std::string& part) const {
  if (!notify) return;
  Items shown = list;
  std::erase_if(shown, [&](const FriendItem& item) { return item.name.find(part) == std::string::npos; });
  std::ranges::stable_partition(shown, [](const FriendItem& item) { return item.online == 1; });
  &list == &friends_ ? notify->updateFriends(shown) : notify->updateBlacklist(shown);
}

bool FriendModel::isFriend(Name name) const {
  return entryOf(friends_, name) != friends_.end() || entryOf(blacklist_, name) != blacklist_.end();
}

bool FriendModel::isSelf(Name name) const { return name == GCORE::GPlayerHost::getInstance()->getName(); }

FriendModel* ModelManager::getFriendModel() { return get<FriendModel>(); }

}  // namespace GMODEL
