// One player in the list of friends or in the blacklist.
#pragma once

#include "engine/ui/imageview.h"
#include "engine/ui/text.h"
#include "model/friends/FriendItem.h"
#include "ui/classic/friends/NameLists.h"

namespace GGAME {

// Declares the row for one player and the interface through which it asks its list for a menu,
// handing over itself and the place of the click.
class FriendListItem;

class FriendPopMenuDelegate {
 public:
  virtual ~FriendPopMenuDelegate() = default;
  virtual void onPopMenuTrigger(FriendListItem* row, engine::Vec2 world) = 0;
};

class FriendListItem : public NameCell {
 public:
  static constexpr engine::Size size{206, 47};

  bool init() override;
  void setItem(const FriendItem& item);
  // The label is the only store of the name, so it must hold it unadorned: row reuse and menu
  // actions rely on it.
  std::string playerName() const { return name_->getString(); }

  FriendPopMenuDelegate* delegate = nullptr;

 private:
  void onMouseDown(engine::MouseEvent* event) override;
  void showSelected(bool selected) override;
  void openMenu(engine::Vec2 world) override;

  engine::Sprite *icon_ = nullptr, *chosen_ = nullptr;
  engine::Label *name_ = nullptr, *level_ = nullptr, *occupation_ = nullptr;
};

}  // namespace GGAME
