/*
 * Switches the director to a game scene and checks that a tip given to the panel model appears on
 * screen.
 */
#include "shelf/GameScene.h"

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "support/Screen.h"
#include "support/game/WorldStage.h"

TEST_F(MouseWorldStage, TheHudRunsInASceneOfItsOwn) {
  GGAME::changeScene(GGAME::GameScene::create());
  engine::Director::step(0.1f);
  GMODEL::models()->getPanelModel()->addLeftTips(0, "Alone");
  engine::Director::step(0.1f);
  EXPECT_TRUE(screen::shows("Alone"));
}
