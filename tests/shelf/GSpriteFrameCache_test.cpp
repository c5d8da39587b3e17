/*
 * Loads two frame lists that share a name and checks that the first one loaded wins.
 */
#include "shelf/GSpriteFrameCache.h"

#include <gtest/gtest.h>

#include "support/TempFolder.h"

using namespace engine;

TEST(GSpriteFrameCache, KeepsTheFirstFrameOfAName) {
  const TempFolder folder;
  // The lists differ only in x, so a frame's x tells which file it came from.
  for (const char* x : {"1", "2"}) {
    folder.write(x, std::string("<plist><dict><key>frames</key><dict><key>a.png</key><dict><key>x</key><integer>") + x +
                        "</integer></dict></dict></dict></plist>");
  }
  GASSIST::GSpriteFrameCache cache;
  auto texture = Texture::solid(4, 4, color::white);
  // The file that doesn't exist comes first and must not keep the later ones from loading.
  for (const char* file : {"missing", "1", "2"}) cache.addSpriteFramesWithFile(folder.path() + file, texture);
  ASSERT_TRUE(cache.getSpriteFrameByName("a.png"));
  EXPECT_EQ(cache.getSpriteFrameByName("a.png")->rect().x, 1);
  EXPECT_EQ(cache.getSpriteFrameByName("b.png"), nullptr);
}
