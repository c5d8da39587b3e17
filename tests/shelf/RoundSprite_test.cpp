/*
 * Draws a square item in a round icon and reads pixels back to see that the frame's shape cuts it.
 */
#include "shelf/RoundSprite.h"

#include "support/Picture.h"

using namespace engine;

TEST_F(PictureTest, AnIconIsCutToTheShapeOfItsFrame) {
  const auto icon = GGAME::RoundSprite::create("mobile_skill_btn_bg.png");
  icon->setItem(Sprite::create("mobile_skill_btn_bg.png"));
  const int children = icon->childCount();
  const auto square = Sprite::create();
  square->setTextureRect({0, 0, 200, 200});
  icon->setItem(square);
  // An equal count means that the second item replaced the first instead of joining it.
  EXPECT_EQ(icon->childCount(), children) << "the item before is gone";
  icon->setPosition(300, 300);
  show(icon);
  save("round icon");
  const int half = int(icon->getContentSize().width / 2);
  EXPECT_EQ(at(300, 300).r, 255);
  // Two pixels inside the corner, where an uncut square would still be white.
  EXPECT_NE(at(300 + half - 2, 300 + half - 2).r, 255);
}
