// The friends or the blacklist: those who are online first, each with a menu.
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

  void addItems(const std::vector<FriendItem>& items);  // a name that is listed already is renewed
  void deleteItem(const FriendItem& item);
  void updateState(const FriendItem& item);
  bool nameInList(const std::string& name) const;  // whatever the search hides
  void showBySearch(const std::string& part);
  const std::vector<FriendItem>& shown() const { return shown_; }

  void onPopMenuTrigger(FriendListItem* row, engine::Vec2 world) override;
  void onPopMenuItemClick(int index) override;

 private:
  void sortByState();
  void updateDisplay();
  void selectItem(int index);
  engine::RefPtr<Node> createMenu();

  Kind kind_ = Friends;
  std::string filter_;
  std::vector<FriendItem> all_, shown_;  // in the order of their arrival; of the rows
  engine::ListView* listView_ = nullptr;
  CustomScrollBar* scrollBar_ = nullptr;
  Node* menu_ = nullptr;
  std::string menuName_;  // the rows may change while the menu is open
};

}  // namespace GGAME
