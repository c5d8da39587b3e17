// The way into the game with mouse and keyboard.
#pragma once

#include "ui/common/entry/LoginScene.h"
#include "ui/common/entry/RoleChoiceScene.h"
#include "ui/common/entry/SceneOf.h"
#include "ui/desktop/entry/MainView.h"
#include "ui/desktop/entry/RoleView.h"

namespace GGAME {

using MainScene = SceneOf<LoginScene, MainView>;
using RoleScene = SceneOf<RoleChoiceScene, RoleView>;

}  // namespace GGAME
