/*
 * Makes the role view a child of the scene and passes each frame to the view, then to the role
 * model; a null view makes init fail.
 */
#include "ui/common/entry/RoleChoiceScene.h"

#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "net/GNetReqeustMgr.h"
#include "ui/common/entry/RoleChooser.h"

namespace GGAME {

bool RoleChoiceScene::init(engine::RefPtr<RoleChooser> view) {
  if (!GSceneTemplate::init() || !view) return false;
  addChild(view);
  view_ = view;
  GNET::GNetReqeustMgr::getInstance()->stopWaiting();
  return true;
}

void RoleChoiceScene::updateScenes(float dt) {
  view_->update(dt);
  GMODEL::ModelManager::getInstance()->getRoleModel()->update(dt);
}

}  // namespace GGAME
