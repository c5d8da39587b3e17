/*
 * Writes a small font of two characters beside a picture made in memory, shows a label with it and
 * looks at single pixels. The same description is then damaged in many ways and loaded again,
 * where a font may be refused but must not do harm. A font that is absent must leave the label
 * usable.
 */
#include "engine/gfx/bitmapfont.h"

#include "engine/scene/label.h"
#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/TempPictures.h"

using namespace engine;

namespace {
struct BitmapFonts : PictureTest {
  /// "a" is 4 x 6 red pixels, "中" 8 x 8 green ones beside them.
  BitmapFonts() {
    std::vector<uint8_t> pixels;
    for (int i = 0; i < 12 * 8; ++i) {
      const bool isRed = i % 12 < 4;
      pixels.insert(pixels.end(), {uint8_t(isRed ? 255 : 0), uint8_t(isRed ? 0 : 255), 0, 255});
    }
    files.add("fonts/digits.png", 12, 8, pixels);
  }
  // The lines end in different ways and the last character names no page; it must still be cut
  // from the picture of page 0.
  const std::string text =
      "info face=\"Digits\" size=10\n"
      "common lineHeight=10 base=8 pages=1\r\n"
      "page id=0 file=\"digits.png\"\n"
      "chars count=2\n"
      "char id=97 x=0 y=0 width=4 height=6 xoffset=1 yoffset=2 xadvance=6 page=0\n"
      "char id=20013 x=4 y=0 width=8 height=8 xoffset=0 yoffset=0 xadvance=9\n";
  const TempPictures files;
};
}  // namespace

TEST_F(BitmapFonts, CutTheirCharactersFromAPicture) {
  files.write("fonts/digits.fnt", text);
  const auto label = Label::createBitmap("fonts/digits.fnt", "a中?a");
  // The advances add up to the width, 6 + 9 + 0 + 6 = 21, and the height is that of the line.
  EXPECT_EQ(label->getContentSize(), (Size{21, 10}));
  label->setAnchorPoint({0, 0});
  show(label);
  // The line's top is at 10, so yoffset 2 and height 6 put the "a" on rows 2 to 7, and xoffset 1
  // on columns 1 to 4. "中" begins at 6, the second "a" at 15 + 1 = 16.
  EXPECT_TRUE(looks(1, 7, color::red));
  EXPECT_TRUE(looks(4, 2, color::red));
  EXPECT_TRUE(looks(1, 8, color::black));
  EXPECT_TRUE(looks(1, 1, color::black));
  EXPECT_TRUE(looks(6, 9, color::green));
  EXPECT_TRUE(looks(13, 2, color::green));
  EXPECT_TRUE(looks(16, 7, color::red)) << "unknown characters take no room";
}

TEST_F(BitmapFonts, ThatAreMissingLeaveTheTextToTheDefaultFont) {
  const LogLines log;
  EXPECT_EQ(Label::createBitmap("fonts/absent.fnt", "中")->getContentSize(), (Size{20, 22}));
  EXPECT_EQ(log.count("absent.fnt"), 1);
}

TEST_F(BitmapFonts, SurviveDamage) {
  const LogLines log;
  int read = 0;
  readDamaged(text, [&](const std::string& damaged) {
    files.write("fonts/damaged.fnt", damaged);
    const auto font = BitmapFont::load("fonts/damaged.fnt");
    // Refusing a damaged font is a good outcome too.
    if (!font) return;
    for (const char32_t character : {U'a', U'中', U'?'}) {
      EXPECT_GE(font->charWidth(10, character), 0);
      font->glyph(10, character, false, 0);
    }
    ++read;
  });
  // Without a font that loads in spite of its damage, the checks above would never have run.
  EXPECT_GT(read, 0);
}
