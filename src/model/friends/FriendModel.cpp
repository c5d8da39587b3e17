/*
 * Keeps the friends and the blacklist as the server reports them and hands the view a filtered,
 * reordered copy of each. What the player asks for only goes out as a request; the lists change
 * when the server's answers reach the handlers. Their changes, like those of the search, end in
 * show(). A load marks its list as awaited and starts a timer that both lists share, and update()
 * repeats the load for a list that is still awaited when it runs out.
 */
#include "model/friends/FriendModel.h"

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

constexpr int longestAnswer = 10'000;  // ms

auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
auto entryOf(auto& items, const std::string& name) { return std::ranges::find(items, name, &FriendItem::name); }

}  // namespace

// Asking

void FriendModel::loadFriends() {
  friends_.awaited = true;
  retry_.setTimer(longestAnswer);
  requests()->requestQueryAllFriends();
}

void FriendModel::loadBlacklist() {
  blacklist_.awaited = true;
  retry_.setTimer(longestAnswer);
  requests()->requestQueryAllBlacklist();
}

void FriendModel::update(float dt) {
  if (!retry_.update(dt)) return;
  // Stopped before the loads, because each of them starts the timer again; killing it afterwards
  // would end the new wait. With nothing awaited it stays off.
  retry_.killTimer();
  if (friends_.awaited) loadFriends();
  if (blacklist_.awaited) loadBlacklist();
}

void FriendModel::addFriend(Name name) { GNET::GNetReqeustMgr::getInstance()->requestAddFriend(name); }
void FriendModel::delFriend(Name name) { GNET::GNetReqeustMgr::getInstance()->requestDeleteFriend(name); }
void FriendModel::addBlacklist(Name name) { requests()->requestAddBlacklist(name); }
void FriendModel::delBlacklist(Name name) { requests()->requestDeleteBlacklist(name); }

/// Whoever is on the blacklist may: the server takes them off it.
bool FriendModel::mayAddFriend(Name name) const {
  if (isFriend(name)) {
    GGAME::dialogs::tell(GSET::text(TextKey::target_is_friend));
  } else if (isSelf(name)) {
    addSystemLine(GSET::text(TextKey::err_add_self_friend));
  } else {
    return true;
  }
  return false;
}

bool FriendModel::isSelf(Name name) const { return name == GCORE::GPlayerHost::getInstance()->getName(); }

// What the server says

void FriendModel::onFriendsResp(Items items) { fill(friends_, std::move(items)); }
void FriendModel::onBlacklistsResp(Items items) { fill(blacklist_, std::move(items)); }

void FriendModel::onAddFriend(const FriendItem& item) {
  // Added to one list first, then taken out of the other, which keeps a name from being in both.
  add(friends_, item);
  remove(blacklist_, item.name);
}

void FriendModel::onAddBlacklist(const FriendItem& item) {
  add(blacklist_, item);
  remove(friends_, item.name);
}

void FriendModel::onOnlineNotify(const FriendItem& item) {
  for (List* list : {&friends_, &blacklist_}) {
    const auto entry = entryOf(list->items, item.name);
    if (entry == list->items.end()) continue;
    // Only the online state is taken over; level, occupation and sex stay as they were.
    entry->online = item.online;
    show(*list);
  }
}

// The lists

bool FriendModel::contains(const List& list, Name name) {
  return !name.empty() && entryOf(list.items, name) != list.items.end();
}

void FriendModel::fill(List& list, Items items) {
  list.items = std::move(items);
  // An empty list counts as an answer too, so update() stops asking.
  list.awaited = false;
  show(list);
}

void FriendModel::add(List& list, const FriendItem& item) {
  // A known name is overwritten in its place, so a repeated notice makes no second entry; a new
  // one goes to the end.
  const auto known = entryOf(list.items, item.name);
  (known == list.items.end() ? list.items.emplace_back() : *known) = item;
  show(list);
}

void FriendModel::remove(List& list, Name name) {
  const auto entry = entryOf(list.items, name);
  if (entry == list.items.end()) return;
  list.items.erase(entry);
  show(list);
}

void FriendModel::search(const std::string& part, bool inFriends) {
  List& list = inFriends ? friends_ : blacklist_;
  list.searched = part;
  show(list);
}

void FriendModel::clearSearch() {
  search("", true);
  search("", false);
}

void FriendModel::show(const List& list) const {
  if (!notify) return;
  // Works on a copy, so list.items keeps the server's order and the hidden entries for the next
  // search.
  Items shown = list.items;
  std::erase_if(shown, [&](const FriendItem& item) { return item.name.find(list.searched) == std::string::npos; });
  // Stable, so order survives within each group: A offline, B online, C offline, D online becomes
  // B, D, A, C.
  std::ranges::stable_partition(shown, [](const FriendItem& item) { return item.online == 1; });
  &list == &friends_ ? notify->updateFriends(shown) : notify->updateBlacklist(shown);
}

FriendModel* ModelManager::getFriendModel() { return get<FriendModel>(); }

}  // namespace GMODEL
