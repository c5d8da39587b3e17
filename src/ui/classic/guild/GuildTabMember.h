// The guild's members by their titles, the masters first.
#pragma once

#include "model/guild/GuildRecords.h"
#include "ui/classic/guild/GuildMemberMenu.h"
#include "ui/classic/guild/GuildTabBase.h"

namespace GGAME {

class GuildMemberListItem;

class GuildTabMember : public GuildTabBase {
 public:
  bool init() override;
  void update(float dt) override;

  void refresh() { stale_ = true; }
  void onSearchKey(const std::string& part);
  /// Without the members that the search hides, and the titles that only they have. Masters are always shown.
  std::vector<GuildSection> kindByTitle(const std::string& part) const;

  GuildMemberMenu menu{*this};

 private:
  void updateDisplay();
  void addSeparator();

  std::string search_;
  std::vector<GuildMemberListItem*> blocks_;
  bool stale_ = false;  // the cells are made anew once a frame at most, and only in sight
};

}  // namespace GGAME
