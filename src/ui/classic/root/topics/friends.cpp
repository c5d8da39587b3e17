#include "ui/classic/friends/Friends.h"

#include "ui/classic/ranking/GRank.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

FriendBase* ClassicRoot::getFriends() { return panel<FriendBase, Friends, FriendsMobile>(Panel::Friends); }
GRankBase* ClassicRoot::getRank() { return panel<GRankBase, GRank, GRankMobile>(Panel::Rank); }

bool ClassicRoot::isFriend(Text name) { return existing(Panel::Friends) && getFriends()->isFriends(name); }
bool ClassicRoot::inBlackList(Text name) { return existing(Panel::Friends) && getFriends()->inBlackList(name); }

void ClassicRoot::onFriends(const std::vector<FriendItem>& all) { getFriends()->addFriends(all); }
void ClassicRoot::onFriendAdded(const FriendItem& item) { getFriends()->addFriend(item); }
void ClassicRoot::onFriendDeleted(const FriendItem& item) { getFriends()->deleteFriend(item); }
void ClassicRoot::onBlacklist(const std::vector<FriendItem>& all) { getFriends()->addBlacklist(all); }
void ClassicRoot::onBlacklistAdded(const FriendItem& item) { getFriends()->addBlacklist(item); }
void ClassicRoot::onBlacklistDeleted(const FriendItem& item) { getFriends()->deleteBlacklist(item); }

void ClassicRoot::onFriendOnline(const FriendItem& item) {
  if (existing(Panel::Friends)) getFriends()->onFriendNotify(item);
}

bool ClassicRoot::onRanking(Ranking list, const GNET::GMsg& message) {
  getRank()->onResponseData(int(list), message);
  return true;
}

}  // namespace GGAME
