// The guild's windows. A second touch on a name opens its menu.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/guild/GuildTables.h"
#include "ui/common/guild/GuildWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

// Overrides how the notice is edited and what choosing an item again does; the remaining behaviour
// comes from GuildWindow.
class GuildViewMobile : public GuildWindow {
 public:
  GuildViewMobile();
  static engine::RefPtr<GuildViewMobile> create() { return engine::create<GuildViewMobile>(); }

 private:
  bool addEditor(Widget* panel) override;
  void beginEditing(const std::string& notice) override;
  std::string endEditing() override;
  void onChosenAgain(const Item& item) override;

  // Null until addEditor() makes the box, and a bare pointer, so this class doesn't keep the box
  // alive.
  CE::GMyInputBox* editor_ = nullptr;
};

using GuildApplyViewMobile = Leaf<GuildListWindow, touchLook>;
using GuildApplyListViewMobile = Leaf<ApplicantsWindow, touchLook>;

}  // namespace GGAME
