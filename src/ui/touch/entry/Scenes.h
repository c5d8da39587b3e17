// The way into the game by touch.
#pragma once

#include "ui/common/entry/LoginScene.h"
#include "ui/common/entry/RoleChoiceScene.h"
#include "ui/common/entry/SceneOf.h"
#include "ui/touch/entry/MainViewMobile.h"
#include "ui/touch/entry/RoleViewMobile.h"

namespace GGAME {

using MainSceneMobile = SceneOf<LoginScene, MainViewMobile>;
using RoleSceneMobile = SceneOf<RoleChoiceScene, RoleViewMobile>;

}  // namespace GGAME
