// The guild's windows. The right button on a name opens its menu.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/guild/GuildTables.h"
#include "ui/common/guild/GuildWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace CE {
class GMyMultiEdit;
}

namespace GGAME {

class GuildView : public GuildWindow {
 public:
  GuildView();
  static engine::RefPtr<GuildView> create() { return engine::create<GuildView>(); }
  bool init() override;

 private:
  bool addEditor(Widget* panel) override;
  void beginEditing(const std::string& notice) override;
  std::string endEditing() override;

  CE::GMyMultiEdit* editor_ = nullptr;
};

using GuildApplyView = Leaf<GuildListWindow, desktopLook>;
using GuildApplyListView = Leaf<ApplicantsWindow, desktopLook>;

}  // namespace GGAME
