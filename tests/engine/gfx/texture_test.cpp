#include "engine/gfx/texture.h"

#include <GLES2/gl2.h>

#include <filesystem>
#include <thread>

#include "engine/gfx/font.h"
#include "engine/scene/director.h"
#include "support/LogLines.h"
#include "support/TempPictures.h"

using namespace engine;

namespace {
struct TexturePictures : PictureTest {};
}  // namespace

TEST(Textures, StayWithTheirFilesUntilDropped) {
  const TempPictures folder;
  folder.add("a.png", 3, 3);
  const auto first = Textures::load("a.png");
  ASSERT_TRUE(first);
  folder.add("a.png", 5, 5);
  EXPECT_EQ(Textures::load("a.png"), first);
  Textures::drop("a.png");
  EXPECT_EQ(Textures::load("a.png")->size(), (Size{5, 5}));
  EXPECT_EQ(first->size(), (Size{3, 3}));
  folder.add("a.png", 7, 7);
  Textures::purge();
  EXPECT_EQ(Textures::load("a.png")->size(), (Size{7, 7})) << "nobody else held it";
}

TEST(Textures, ComeFromFinerPicturesAndAreShownAsLargeWhereThatIsPreferred) {
  const TempPictures packaged, patched;
  for (const char* name : {"a", "b", "replaced"}) packaged.add(name + std::string(".png"), 3, 4);
  for (const char* name : {"a", "replaced"}) packaged.add(name + std::string("@2x.png"), 6, 8);
  patched.add("replaced.png", 5, 5);
  Textures::prefersFine = true;
  const auto fine = Textures::load("a.png"), plain = Textures::load("b.png"), replaced = Textures::load("replaced.png");
  Textures::prefersFine = false;
  EXPECT_EQ(fine->size(), (Size{3, 4}));
  EXPECT_EQ(fine->fineness, 2);
  EXPECT_EQ(plain->fineness, 1);
  EXPECT_EQ(replaced->size(), (Size{5, 5}));
}

TEST(Textures, AreNoneWhenTooLargeOrEmpty) {
  const LogLines log;
  EXPECT_EQ(Texture::solid(1'000'000, 1, color::red), nullptr);
  EXPECT_EQ(Texture::create(1, 1'000'000, nullptr), nullptr);
  EXPECT_EQ(log.count("too large"), 2);
  EXPECT_EQ(Texture::solid(0, 5, color::red), nullptr);
  EXPECT_EQ(Texture::create(nullptr), nullptr);
  EXPECT_EQ(Texture::fromText("中 a", "", 12, color::red)->size(), (Size{float(Fonts::textWidth("", 12, "中 a")), 14}));
}

TEST_F(TexturePictures, MayGoAnywhereWhileTheirNamesGoWithTheFrame) {
  auto texture = Texture::solid(2, 2, color::red);
  const unsigned name = texture->glName();
  std::thread([held = std::move(texture)]() mutable { held = nullptr; }).join();
  EXPECT_TRUE(glIsTexture(name));
  Director::step(0);
  EXPECT_FALSE(glIsTexture(name));
}
