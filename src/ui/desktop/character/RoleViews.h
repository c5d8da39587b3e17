// The windows of a character, for the mouse.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/character/RemoteRoleWindow.h"
#include "ui/common/character/RoleWindow.h"
#include "ui/common/character/SignsWindow.h"
#include "ui/common/character/SkillKeyDialog.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using RolePropertyMainView = Leaf<RoleWindow, desktopLook>;
using RoleZodiacView = Leaf<SignsOf<Signs::Zodiac, Whose::Own>, desktopLook>;
using AsterismView = Leaf<SignsOf<Signs::Asterism, Whose::Own>, desktopLook>;
using RoleSkillSetDialog = Leaf<SkillKeyDialog, desktopLook>;

using RoleRemotePropertyMainView = Leaf<RemoteRoleWindow, desktopLook>;
using RoleRemoteZodiacView = Leaf<SignsOf<Signs::Zodiac, Whose::Remote>, desktopLook>;
using RoleRemoteAsterismView = Leaf<SignsOf<Signs::Asterism, Whose::Remote>, desktopLook>;

}  // namespace GGAME
