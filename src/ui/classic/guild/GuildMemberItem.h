// The cells of the guild's members, and the block of all who hold one title.
#pragma once

#include "engine/ui/imageview.h"
#include "engine/ui/text.h"
#include "model/guild/GuildRecords.h"
#include "ui/classic/friends/NameLists.h"

namespace GGAME {

class GuildMemberMenu;

/// A member, or the title above them.
class GuildMemberItem : public NameCell {
 public:
  using NameCell::init;
  bool init(GuildMemberMenu* menu, engine::Str text);
  void enableTitleColor();
  void setState(bool online);
  std::string getNameText() const { return name_->getString(); }

 private:
  void onMouseDown(engine::MouseEvent* event) override;
  void showSelected(bool selected) override;
  void openMenu(engine::Vec2 world) override;

  GuildMemberMenu* menu_ = nullptr;
  engine::Sprite* ground_ = nullptr;
  engine::Label* name_ = nullptr;
  bool isTitle_ = false;
};

class GuildMemberListItem : public engine::Layout {
 public:
  using Layout::init;
  bool init(GuildMemberMenu* menu, const GuildSection& group);
  void fillRowsNearScreen();  // a large guild has too many cells to make them all at once

 private:
  void fillRow(size_t row);
  float bottomOf(size_t row) const { return cell_.height * float(isFilled_.size() - 1 - row); }

  GuildMemberMenu* menu_ = nullptr;
  GuildSection group_;
  engine::Size cell_;
  std::vector<bool> isFilled_;  // of each row of members
};

}  // namespace GGAME
