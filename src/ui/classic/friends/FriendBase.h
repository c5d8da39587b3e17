// The window of friends and of the blacklist.
#pragma once

#include "model/friends/FriendModel.h"
#include "ui/classic/PlainWindow.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

class FriendList;

class FriendBase : public PlainWindow, public GMODEL::FriendNotify {
 public:
  using PlainWindow::init;
  bool init() override;
  void setVisible(bool visible) override;  // the first time it asks for both lists

  void updateFriends(const std::vector<FriendItem>& shown) override;
  void updateBlacklist(const std::vector<FriendItem>& shown) override;

 private:
  FriendList* addList(int kind, float top);
  void addPlusArea();
  void onTabChanged(int index);
  void search(const std::string& part);
  static void onAddFriendClick();

  CE::GMyInputBox* search_ = nullptr;
  FriendList *friends_ = nullptr, *blacklist_ = nullptr;
  bool loaded_ = false;
};

}  // namespace GGAME
