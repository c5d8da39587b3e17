// The player's friends and blacklist.
#pragma once

#include <vector>

#include "model/Notified.h"
#include "model/team/FriendItem.h"

namespace GMODEL {

/// Lists come with those who are online first.
class FriendNotify : public Notify {
 public:
  virtual void updateFriends(const std::vector<FriendItem>& shown) = 0;
  virtual void updateBlacklist(const std::vector<FriendItem>& shown) = 0;
};

class FriendModel {
 public:
  using Name = const std::string&;
  using Items = std::vector<FriendItem>;

  void loadFriends();
  void loadBlacklist();
  void addFriend(Name name);  // nothing without a listener
  void delFriend(Name name);
  void addBlacklist(Name name);
  void delBlacklist(Name name);

  void onFriendsResp(Items items);
  void onBlacklistsResp(Items items);
  void onAddFriend(const FriendItem& item);
  void onDelFriend(const FriendItem& item);
  void onAddBlacklist(const FriendItem& item);
  void onDelBlacklist(const FriendItem& item);
  void onOnlineNotify(const FriendItem& item);

  void search(const std::string& part, bool inFriends);
  void clearSearch();
  bool isFriend(Name name) const;  // or on the blacklist
  bool isSelf(Name name) const;

  Notified<FriendNotify> notify;

 private:
  void show(const Items& list, const std::string& part = "") const;
  void remove(Items& list, Name name);

  Items friends_, blacklist_;  // in the server's order
};

}  // namespace GMODEL
