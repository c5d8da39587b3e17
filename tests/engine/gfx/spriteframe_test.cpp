#include "engine/gfx/spriteframe.h"

#include "engine/scene/sprite.h"
#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/TempPictures.h"

using namespace engine;

namespace {
/// An atlas file with one frame.
std::string atlas(const std::string& format, const std::string& name, const std::string& entry) {
  return "<plist><dict><key>frames</key><dict><key>" + name + "</key><dict>" + entry +
         "</dict></dict><key>metadata</key><dict>" + format + "</dict></dict></plist>";
}
std::string format(int number) { return "<key>format</key><integer>" + std::to_string(number) + "</integer>"; }

std::string member(const std::string& key, const std::string& text) {
  return "<key>" + key + "</key><string>" + text + "</string>";
}

const std::string turned = member("textureRect", "{{1,2},{99,99}}") + member("spriteSize", "{3,4}") +
                           member("spriteOffset", "{5,-6}") + member("spriteSourceSize", "{17,18}") +
                           "<key>textureRotated</key><true/>" + member("anchor", "{0.25,0.75}");

struct AtlasPictures : PictureTest {};
}  // namespace

TEST(Atlases, TellTheirFramesInFourFormats) {
  const std::string plain = member("frame", "{{1,2},{3,4}}") + member("offset", "{5,-6}") +
                            member("sourceSize", "{17,18}") + "<key>rotated</key><true/>";
  std::string numbers;
  for (auto [key, value] : {std::pair("x", "1"), {"y", "2"}, {"width", "3"}, {"height", "4"}, {"offsetX", "5"}}) {
    numbers += "<key>" + std::string(key) + "</key><integer>" + value + "</integer>";
  }
  numbers += member("offsetY", "-6") + member("originalWidth", "-17") + member("originalHeight", "-18");
  const struct {
    std::string name, format, entry;
    bool isRotated, hasAnchor;
  } cases[] = {{"none", "", numbers, false, false},
               {"0", format(0), numbers, false, false},
               {"1", format(1), plain, false, false},
               {"2", format(2), plain, true, false},
               {"3", format(3), turned, true, true}};
  const TempPictures folder;
  for (auto& [name, format, entry, isRotated, hasAnchor] : cases) {
    folder.add(name + ".png", 32, 16);
    folder.write(name + ".plist", atlas(format, "frame " + name, entry));
    ASSERT_TRUE(Frames::addAtlas(name + ".plist")) << name;
    const auto frame = Frames::find("frame " + name);
    ASSERT_TRUE(frame) << name;
    EXPECT_EQ(frame->rect(), (Rect{1, 2, 3, 4})) << name;
    EXPECT_EQ(frame->offset(), (Vec2{5, -6})) << name;
    EXPECT_EQ(frame->untrimmedSize(), (Size{17, 18})) << name;
    EXPECT_EQ(frame->isRotated(), isRotated) << name;
    EXPECT_EQ(frame->hasAnchor(), hasAnchor) << name;
    EXPECT_EQ(frame->texture()->size(), (Size{32, 16})) << name;
  }
  EXPECT_EQ(Frames::find("frame 3")->anchor(), (Vec2{0.25f, 0.75f}));
}

TEST(Frames, ComeFromAtlasesThenFromLooseFilesAndAgainAfterAPurge) {
  const TempPictures folder;
  folder.add("sheet.png", 32, 16);
  folder.write("sheet.plist", atlas(format(2), "both.png", member("frame", "{{0,0},{3,4}}")));
  folder.add("loose/both.png", 9, 9);
  folder.add("loose/one.png", 9, 9);
  Frames::addFolder("loose");
  ASSERT_TRUE(Frames::addAtlas("sheet.plist"));
  for (const bool isPurged : {false, true}) {
    if (isPurged) Frames::purge();
    const auto packed = Frames::find("both.png"), loose = Frames::find("one.png");
    ASSERT_TRUE(packed && loose);
    EXPECT_EQ(packed->untrimmedSize(), (Size{3, 4}));
    EXPECT_EQ(loose->untrimmedSize(), (Size{9, 9}));
    EXPECT_EQ(Frames::find("one.png"), loose);
  }
}

TEST(Frames, ThatAreMissingAreLoggedOnce) {
  const TempPictures folder;
  folder.write("no picture.plist", atlas(format(2), "lost.png", ""));
  folder.write("unknown.plist", atlas(format(4), "lost.png", ""));
  const LogLines log;
  for (int i = 0; i < 2; ++i) {
    EXPECT_FALSE(Frames::addAtlas("no picture.plist"));
    EXPECT_FALSE(Frames::addAtlas("unknown.plist"));
    EXPECT_FALSE(Frames::addAtlas("absent.plist"));
    EXPECT_EQ(Frames::find("lost.png"), nullptr);
  }
  for (const char* name : {"no picture.png", "unknown.plist", "absent.plist", "lost.png"}) {
    EXPECT_EQ(log.count(name), 1) << name;
  }
}

TEST_F(AtlasPictures, APolygonTakesThePlaceOfTheRectangle) {
  auto frame = SpriteFrame::create(Texture::solid(8, 8, color::white), {0, 0, 8, 8}, false, {}, {100, 100});
  const auto corner = [](float x, float y) { return Vertex{{x, y, 0}, color::red, {0.5f, 0.5f}}; };
  const Polygon triangle{{corner(0, 0), corner(100, 0), corner(0, 100)}, {0, 1, 2}, {0, 0, 100, 100}};
  Polygon broken = triangle;
  broken.indices.back() = 3;
  frame->setPolygon(triangle);
  frame->setPolygon(broken);  // ignored
  const auto sprite = Sprite::createWithFrame(frame);
  sprite->setAnchorPoint({0, 0});
  sprite->setColor(color::green);
  show(sprite);
  EXPECT_TRUE(looks(40, 40, color::green));
  EXPECT_TRUE(looks(60, 60, color::black));
}

TEST_F(AtlasPictures, SurviveDamage) {
  const TempPictures pictures;
  pictures.add("damaged.png", 32, 16);
  const LogLines log;
  int shown = 0;
  readDamaged(atlas(format(3), "frame", turned), [&](const std::string& damaged) {
    pictures.write("damaged.plist", damaged);
    if (!Frames::addAtlas("damaged.plist")) return;
    const auto sprite = Sprite::createWithFrame(Frames::find("frame"));
    Renderer renderer;
    renderer.begin({1280, 720}, color::black);
    sprite->visit(renderer);
    ++shown;
  });
  EXPECT_GT(shown, 0);
  EXPECT_GT(log.count("damaged.plist"), 0);
}
