// The windows of a character, for touch.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/character/RemoteRoleWindow.h"
#include "ui/common/character/RoleWindow.h"
#include "ui/common/character/SignsWindow.h"
#include "ui/common/character/SkillKeyDialog.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using RolePropertyMainViewMobile = Leaf<RoleWindow, touchLook>;
using RoleZodiacViewMobile = Leaf<SignsOf<Signs::Zodiac, Whose::Own>, touchLook>;
using AsterismViewMobile = Leaf<SignsOf<Signs::Asterism, Whose::Own>, touchLook>;

using RoleRemotePropertyMainViewMobile = Leaf<RemoteRoleWindow, touchLook>;
using RoleRemoteZodiacViewMobile = Leaf<SignsOf<Signs::Zodiac, Whose::Remote>, touchLook>;
using RoleRemoteAsterismViewMobile = Leaf<SignsOf<Signs::Asterism, Whose::Remote>, touchLook>;

/// By touch skills lie on the pad and no window lists their keys, so these two have only the desktop's layouts.
inline constexpr Look skillKeysLook{.folder = "csb/",
                                    .iconScale = 1,
                                    .smallFont = 12,
                                    .touchScaled = true,
                                    .draggable = false,
                                    .goodsByDrag = true,
                                    .keys = false};
using RoleSkillViewMobile = Leaf<SkillPage, skillKeysLook>;
using RoleSkillSetDialogMobile = Leaf<SkillKeyDialog, skillKeysLook>;

}  // namespace GGAME
