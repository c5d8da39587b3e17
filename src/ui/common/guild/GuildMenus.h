// The menus on a guild's titles and members: a layer over its window that any press closes.
#pragma once

#include "ui/common/LaidOut.h"
#include "ui/common/guild/GuildSizes.h"

namespace GGAME {

class GuildMenus : public LaidOut {
 public:
  static constexpr int theTitle = -1;  // in place of a member

  GuildMenus(const Look& look, const GuildSizes& sizes) : LaidOut(look), sizes_(sizes) {}
  bool init() override;
  /// With its upper left corner at that point of the world. Only masters have a menu on titles.
  void open(int section, int member, engine::Vec2 world);

 private:
  void bindRow(const std::string& path, Act act);
  void bindChangeTitle();
  void openTitles();
  void show(Node* menu, engine::Vec2 corner);

  const GuildSizes sizes_;
  Widget *titleMenu_ = nullptr, *memberMenu_ = nullptr, *titles_ = nullptr;
  Widget *changeTitle_ = nullptr, *kick_ = nullptr;
  int section_ = 0, member_ = 0;
};

}  // namespace GGAME
