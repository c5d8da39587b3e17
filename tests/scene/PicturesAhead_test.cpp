/*
 * Checks that pictures are loaded by a thread while frames go on, and are held until the object
 * that wanted them is destroyed. The test writes its own package and learns from reference counts
 * who holds a texture.
 */
#include "scene/PicturesAhead.h"

#include <gtest/gtest.h>

#include "engine/gfx/texture.h"
#include "engine/scene/director.h"
#include "support/Picture.h"
#include "support/TempFolder.h"

using namespace engine;
using namespace std::chrono_literals;

TEST(PicturesAhead, AThreadLoadsAndAreKeptAsLongAsTheyAreWanted) {
  const TempFolder package;
  setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
  // 4 by 4 pixels of 4 bytes each.
  const std::vector<uint8_t> pixels(64, 255);
  for (int i = 0; i < 20; ++i) {
    package.write("scene/" + std::to_string(i) + ".txt", "no picture");
    writePicture(package.path() + "scene/" + std::to_string(i) + ".png", 4, 4, pixels.data());
  }
  package.write("window.json", R"({"image a": {"picture": "ui/shown.png"}})");
  package.write("ui/other.txt", "");
  for (const char* name : {"ui/shown.png", "ui/other.png"}) writePicture(package.path() + name, 4, 4, pixels.data());
  { const GGAME::PicturesAhead unwanted({"scene", "missing"}); }  // ends, though nobody takes what is decoded

  auto wanted = std::make_unique<GGAME::PicturesAhead>(std::vector<std::string>{"window.json", "scene"});
  // Loading takes the same references each time, so any difference from the first count comes from
  // the object under test.
  const auto users = [] { return Textures::load("scene/7.png")->refCount(); };
  const int unheld = users();
  // The thread needs real time, so each frame sleeps; it gives up after 5000 frames, at least five
  // seconds.
  for (int frames = 0; frames < 5000 && users() == unheld; ++frames) {
    Director::step(0);
    std::this_thread::sleep_for(1ms);
  }
  EXPECT_EQ(users(), unheld + 1);
  // The window file names this picture but not the other one, which therefore stays unheld.
  EXPECT_EQ(Textures::load("ui/shown.png")->refCount(), unheld + 1);
  EXPECT_EQ(Textures::load("ui/other.png")->refCount(), unheld);
  wanted = nullptr;
  EXPECT_EQ(users(), unheld);
}
