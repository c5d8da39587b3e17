// The player's friends and blacklist.
#pragma once

#include "base/Pending.h"
#include "model/team/FriendItem.h"

namespace GMODEL {

class FriendModel {
 public:
  bool isFriend(const std::string& /*name*/) const {
    PENDING();
    return false;
  }
  void onAddFriend(const FriendItem& /*item*/) { PENDING(); }
  void onDelFriend(const FriendItem& /*item*/) { PENDING(); }
};

}  // namespace GMODEL
