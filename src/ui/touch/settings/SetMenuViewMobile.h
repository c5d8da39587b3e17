// The settings and their pages.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/settings/BasicPage.h"
#include "ui/common/settings/GoodsPage.h"
#include "ui/common/settings/ProtectPage.h"
#include "ui/common/settings/SettingsWindow.h"
#include "ui/common/settings/SkillsPage.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using SetMenuTBasicMobile = Leaf<BasicPage, touchLook>;
using SetMenuTProtectMobile = Leaf<ProtectPage, touchLook>;
using SetMenuTSkillMobile = Leaf<SkillsPage, touchLook>;
using SetMenuTGoodsMobile = Leaf<GoodsPage, touchLook>;
using SetMenuViewMobile =
    SettingsWindowOf<touchLook, SetMenuTBasicMobile, SetMenuTProtectMobile, SetMenuTSkillMobile, SetMenuTGoodsMobile>;

}  // namespace GGAME
