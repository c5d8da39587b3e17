/*
 * Checks that the mouse hit test looks at a sprite's pixels and not only at its bounds.
 */
#include "shelf/GMouseHandle.h"

#include "engine/scene/director.h"
#include "engine/scene/sprite.h"
#include "support/Picture.h"

TEST_F(PictureTest, TheMouseHitsASpriteOnlyWhereItDrawsSomething) {
  std::vector<uint8_t> row(20 * 4, 0);
  // The left ten of twenty pixels are opaque. Scaled by ten around 300, they cover 200 to 300, so
  // 250 hits.
  std::fill_n(row.begin(), 10 * 4, 255);
  const auto sprite = engine::Sprite::createWithTexture(engine::Texture::create(20, 1, row.data()));
  sprite->setScale(10);
  sprite->setPosition(300, 300);
  for (const auto [x, hit] : {std::pair{150, false}, {250, true}, {350, false}}) {
    engine::MouseEvent event;
    event.cursorX = float(x);
    event.cursorY = 296 - engine::Director::visibleSize().height;
    EXPECT_EQ(GCORE::GMouseHandle::inEffectiveArea(sprite, &event), hit) << x;
  }
}
