/*
 * Checks that a model cleared inside a posted task can still be written to for the rest of it,
 * while the manager already hands out a new one.
 */
#include "model/ModelManager.h"

#include "model/entry/AreaModel.h"
#include "model/entry/LoginModel.h"
#include "model/entry/LoginNotify.h"
#include "model/entry/RoleModel.h"
#include "support/Stage.h"

using GMODEL::ModelManager;

TEST_F(Stage, ModelsThatAreClearedLiveToTheEndOfTheFrame) {
  auto* models = ModelManager::getInstance();
  models->getAreaModel()->areaId = "a1";
  engine::postToMain([models] {
    auto* at_work = models->getLoginModel();
    models->clear();
    // Clearing twice and then releasing must not delete the old model early.
    models->clear();
    models->releaseLoginModel();
    at_work->requestPending = true;  // a deleted model would be noticed here
    EXPECT_FALSE(models->getLoginModel()->requestPending) << "from now on there is a new one";
  });
  engine::Director::step(0);
  EXPECT_EQ(models->getAreaModel()->areaId, "a1") << "the choice of a server stays";
  models->clear();
}
