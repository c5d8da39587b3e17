// The window of friends and of the blacklist. It changes only when the server has answered.
#pragma once

#include "model/team/FriendItem.h"
#include "ui/classic/PlainWindow.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

class FriendList;

class FriendBase : public PlainWindow {
 public:
  using PlainWindow::init;
  bool init() override;
  void setVisible(bool visible) override;  // the first time it asks for both lists

  // Nobody is in both lists
  void addFriends(const std::vector<FriendItem>& items);
  void addFriend(const FriendItem& item);
  void deleteFriend(const FriendItem& item);
  void addBlacklist(const std::vector<FriendItem>& items);
  void addBlacklist(const FriendItem& item);
  void deleteBlacklist(const FriendItem& item);
  void onFriendNotify(const FriendItem& item);  // has come or gone
  bool isFriends(const std::string& name) const;
  bool inBlackList(const std::string& name) const;

 private:
  FriendList* addList(int kind, float top);
  void addPlusArea();
  void onTabChanged(int index);
  static void onAddFriendClick();

  CE::GMyInputBox* search_ = nullptr;
  FriendList *friends_ = nullptr, *blacklist_ = nullptr;
  bool loaded_ = false;
};

}  // namespace GGAME
