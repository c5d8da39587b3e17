// The settings and their pages.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/settings/BasicPage.h"
#include "ui/common/settings/GoodsPage.h"
#include "ui/common/settings/ProtectPage.h"
#include "ui/common/settings/SettingsWindow.h"
#include "ui/common/settings/SkillsPage.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using SetMenuTBasic = Leaf<BasicPage, desktopLook>;
using SetMenuTProtect = Leaf<ProtectPage, desktopLook>;
using SetMenuTSkill = Leaf<SkillsPage, desktopLook>;
using SetMenuTGoods = Leaf<GoodsPage, desktopLook>;
using SetMenuView = SettingsWindowOf<desktopLook, SetMenuTBasic, SetMenuTProtect, SetMenuTSkill, SetMenuTGoods>;

}  // namespace GGAME
