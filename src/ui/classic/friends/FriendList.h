// The rows of the friends or of the blacklist, each with a menu.
#pragma once

#include "engine/ui/listview.h"
#include "ui/classic/friends/FriendListItem.h"
#include "widget/menu/ListPopMenu.h"

namespace GGAME {

class CustomScrollBar;

class FriendList : public engine::Layout, public FriendPopMenuDelegate, public PopMenuDelegate {
 public:
  enum Kind { Friends = 1, Blacklist };

  using Layout::init;
  bool init(Kind kind);

  void updateDisplay(const std::vector<FriendItem>& shown);
  void jumpToTop();
  auto rows() const { return listView_->items(); }

  void onPopMenuTrigger(FriendListItem* row, engine::Vec2 world) override;
  void onPopMenuItemClick(int index) override;

 private:
  void selectItem(int index);
  engine::RefPtr<Node> createMenu();

  Kind kind_ = Friends;
  engine::ListView* listView_ = nullptr;
  CustomScrollBar* scrollBar_ = nullptr;
  Node* menu_ = nullptr;
  std::string menuName_;  // the rows may change while the menu is open
};

}  // namespace GGAME
