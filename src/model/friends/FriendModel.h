// The player's friends and blacklist.
#pragma once

#include <vector>

#include "base/GSimpleTimer.h"
#include "model/Notified.h"
#include "model/friends/FriendItem.h"

namespace GMODEL {

/// Lists come with those who are online first, and without those whom the search hides.
class FriendNotify : public Notify {
 public:
  virtual void updateFriends(const std::vector<FriendItem>& shown) = 0;
  virtual void updateBlacklist(const std::vector<FriendItem>& shown) = 0;
};

/// Nobody is in both lists. They change when the server has answered.
class FriendModel {
 public:
  using Name = const std::string&;
  using Items = std::vector<FriendItem>;

  void load() { loadFriends(), loadBlacklist(); }
  void loadFriends();  // again and again until they have come; so is the blacklist
  void loadBlacklist();
  void update(float dt);
  void addFriend(Name name);
  void delFriend(Name name);
  void addBlacklist(Name name);
  void delBlacklist(Name name);

  void onFriendsResp(Items items);
  void onBlacklistsResp(Items items);
  void onAddFriend(const FriendItem& item);
  void onDelFriend(const FriendItem& item) { remove(friends_, item.name); }
  void onAddBlacklist(const FriendItem& item);
  void onDelBlacklist(const FriendItem& item) { remove(blacklist_, item.name); }
  void onOnlineNotify(const FriendItem& item);

  void search(const std::string& part, bool inFriends);  // until the next search there
  void clearSearch();
  bool isFriend(Name name) const { return contains(friends_, name); }
  bool inBlackList(Name name) const { return contains(blacklist_, name); }
  bool isSelf(Name name) const;
  bool mayAddFriend(Name name) const;  // or the player is told why not

  Notified<FriendNotify> notify;

 private:
  struct List {
    Items items;  // in the server's order
    std::string searched;
    bool awaited = false;
  };
  static bool contains(const List& list, Name name);
  void fill(List& list, Items items);
  void add(List& list, const FriendItem& item);
  void remove(List& list, Name name);
  void show(const List& list) const;

  List friends_, blacklist_;
  GASSIST::GSimpleTimer retry_;
};

}  // namespace GMODEL
