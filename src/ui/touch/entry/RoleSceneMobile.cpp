/*
 * Builds the role scene around one view and, on each update, runs the view before the role model.
 */
#include "ui/touch/entry/RoleSceneMobile.h"

#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "net/GNetReqeustMgr.h"
#include "ui/touch/entry/RoleViewMobile.h"

namespace GGAME {

bool RoleSceneMobile::init() {
  if (!GSceneTemplate::init()) return false;
  auto view = RoleViewMobile::create();
  if (!view) return false;
  addChild(view);
  view_ = view;
  // Reached only once the view stands; a failed init() leaves the waiting as it was.
  GNET::GNetReqeustMgr::getInstance()->stopWaiting();
  return true;
}

void RoleSceneMobile::updateScenes(float dt) {
  view_->update(dt);
  GMODEL::ModelManager::getInstance()->getRoleModel()->update(dt);
}

}  // namespace GGAME
