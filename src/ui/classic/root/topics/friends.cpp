#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

FriendBase* ClassicRoot::getFriends() {
  PENDING();
  return nullptr;
}

GRankBase* ClassicRoot::getRank() {
  PENDING();
  return nullptr;
}

bool ClassicRoot::isFriend(Text /*name*/) {
  PENDING();
  return false;
}

bool ClassicRoot::inBlackList(Text /*name*/) {
  PENDING();
  return false;
}

void ClassicRoot::onFriends(const std::vector<FriendItem>& /*all*/) { PENDING(); }

void ClassicRoot::onFriendAdded(const FriendItem& /*item*/) { PENDING(); }

void ClassicRoot::onFriendDeleted(const FriendItem& /*item*/) { PENDING(); }

void ClassicRoot::onFriendOnline(const FriendItem& /*item*/) { PENDING(); }

void ClassicRoot::onBlacklist(const std::vector<FriendItem>& /*all*/) { PENDING(); }

void ClassicRoot::onBlacklistAdded(const FriendItem& /*item*/) { PENDING(); }

void ClassicRoot::onBlacklistDeleted(const FriendItem& /*item*/) { PENDING(); }

bool ClassicRoot::onRanking(Ranking /*list*/, const GNET::GMsg& /*message*/) {
  PENDING();
  return false;
}

}  // namespace GGAME
