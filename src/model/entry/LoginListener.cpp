/*
 * Looks up the receiver anew at each call, so it follows the login scene's coming and going.
 */
#include "model/entry/LoginListener.h"

#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "world/GGameMgr.h"

namespace GMODEL {

LoginListener* LoginListener::current() {
  auto* scene = GGAME::GGameMgr::getInstance()->sceneLogin;
  return scene ? scene : models()->getLoginModel();
}

}  // namespace GMODEL
