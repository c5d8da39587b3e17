/*
 * Checks that setting the current health alone keeps the earlier maximum, and that -1 shows as 0.
 */
#include "shelf/AvatarCtrl.h"

#include "support/game/ClassicStage.h"

TEST_F(ClassicTouch, TheAvatarKeepsItsMaximum) {
  const auto avatar = engine::create<GGAME::AvatarCtrl>();
  root().addChild(avatar);
  avatar->setHP(50, 300);
  avatar->setHP(-1);
  avatar->setMP(3, 0);
  EXPECT_TRUE(screen::shows("0/300") && screen::shows("3/0"));
}
