// What can be done with a member or a title. It keeps names, never cells: those are made anew whenever somebody comes.
#pragma once

#include "widget/menu/MultiListPopMenu.h"

namespace GGAME {

class GuildMemberMenu : public MulitPopMenuDelegate {
 public:
  using Name = const std::string&;

  /// The menus lie on the window that holds the page.
  explicit GuildMemberMenu(engine::Node& page) : page_(page) {}

  void openForTitle(Name title, engine::Vec2 world);  // only for masters
  void openForMember(Name member, engine::Vec2 world);
  void dismiss();
  void onMulitPopMenuItemClick(int level1, int level2) override;

 private:
  void showDialog(const std::vector<const char*>& keys, engine::Vec2 world);

  engine::Node& page_;
  engine::WeakPtr<engine::Node> menu_;
  std::string subject_;
  bool isTitle_ = false;
  std::vector<std::string> titles_;  // as the menu lists them
};

}  // namespace GGAME
