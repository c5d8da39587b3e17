/*
 * Measures labels, checks where their lines break and draws them into pictures. Expected widths
 * come from the same Fonts functions that can measure a single character, so the tests do not
 * depend on how wide a certain letter is. Only the Chinese characters have fixed widths, and a
 * line of size 12 is 14 high. The picture tests compare whole pictures or count pixels, and the
 * last one only saves a picture for someone to look at.
 */
#include "engine/scene/label.h"

#include "engine/gfx/font.h"
#include "engine/scene/layer.h"
#include "support/Picture.h"

using namespace engine;

namespace {
// Without an area the text breaks only at its own line ends.
RefPtr<Label> label(const std::string& text, Size area = {}) { return Label::create(text, "", 12, area); }

/// The lines as they are shown, without the blanks that hang over the edge.
std::vector<std::string> linesOf(const Label& label) {
  std::vector<std::string> lines;
  const std::string text = label.getString();
  // The line is copied, so moving its end back changes only what is compared here and not the
  // label.
  for (auto [from, to, width] : label.lines()) {
    while (to > from && text[to - 1] == ' ') --to;
    lines.push_back(text.substr(from, to - from));
  }
  return lines;
}

struct LabelPictures : PictureTest {};
}  // namespace

TEST(Labels, AreAsWideAsTheirCharactersTogether) {
  const std::u32string characters = U"北 Wg.，\u3000j\n\U0001f600\U00020000Á";
  const std::string text = "北 Wg.，\u3000j\n\U0001f600\U00020000Á";
  for (const float size : {9.f, 12.f, 13.5f, 40.f}) {
    int sum = 0;
    for (const char32_t character : characters) sum += Fonts::charWidth("", size, character);
    // The width of a text is the plain sum of whole character widths, with nothing added or taken
    // away between neighbours. Line breaking can therefore add up character by character.
    EXPECT_EQ(Fonts::textWidth("", size, text), sum) << size;
    // Rounded up to a whole pixel: 13.5 makes 14.
    EXPECT_EQ(Fonts::charWidth("", size, U'北'), std::ceil(size)) << size;
    EXPECT_EQ(Fonts::charWidth("", size, U'\U00020000'), std::ceil(size)) << "also without a glyph";
    EXPECT_EQ(Fonts::charWidth("", size, U'\n'), 0) << size;
  }
  EXPECT_EQ(label("")->getContentSize(), (Size{0, 14}));
  EXPECT_EQ(label("中 a")->getContentSize(), (Size{float(Fonts::textWidth("", 12, "中 a")), 14}));
  // As wide as the longest line, 2 * 12 = 24, and two lines high.
  EXPECT_EQ(label("中\n中文")->getContentSize(), (Size{24, 28}));
}

TEST(Labels, MeasureOnlyTheirCharacters) {
  const auto plain = label("中 a"), rich = label("中 a");
  rich->setBold(true);
  rich->enableOutline(color::black, 3);
  rich->enableShadow(color::black, {5, 5});
  rich->setUnderline(true);
  EXPECT_EQ(rich->getContentSize(), plain->getContentSize());
  // The width is taken as given, and a height of 0 is filled in from the text.
  rich->setContentSize({100, 0});
  EXPECT_EQ(rich->getContentSize(), (Size{100, 14}));
  rich->setFontSize(1000);
  EXPECT_EQ(rich->fontSize(), 256);
}

TEST(Labels, BreakTheirLinesToFitAnArea) {
  const auto widthOf = [](const std::string& text) { return float(Fonts::textWidth("", 12, text)); };
  using Lines = std::vector<std::string>;
  const struct {
    std::string text;
    float width;
    bool anywhere;
    Lines lines;
  } cases[] = {{"一二三四五六七八九十", 50, false, {"一二三四", "五六七八", "九十"}},
               {"one two three", widthOf("one two"), false, {"one two", "three"}},
               {"one two", widthOf("one tw"), true, {"one tw", "o"}},
               {"aaaaaaaaaa", widthOf("aaaa"), false, {"aaaa", "aaaa", "aa"}},
               {"ab aaaaaa", widthOf("aaaa"), false, {"ab", "aaaa", "aa"}},
               {"ab中cd", widthOf("ab中"), false, {"ab中", "cd"}},
               {"ab中cd", widthOf("ab"), false, {"ab", "中", "cd"}},
               {"中\n\n文", 50, false, {"中", "", "文"}},
               {"中文", 1, false, {"中", "文"}}};
  for (auto& [text, width, anywhere, lines] : cases) {
    const auto broken = label(text, {width, 0});
    broken->setBreakAnywhere(anywhere);
    EXPECT_EQ(linesOf(*broken), lines) << text << " in " << width;
    // The area sets the width even if the lines are shorter, and each line adds 14 to the height,
    // the empty one too.
    EXPECT_EQ(broken->getContentSize(), (Size{width, 14 * float(lines.size())})) << text;
  }
}

TEST(Labels, TakeTextsOfAnySizeAndKind) {
  constexpr size_t length = 64 << 10;
  const std::string broken(length, '\xff'), word(length, 'a');
  // Four letters fit a line, so 65536 of them make 16384 lines.
  EXPECT_EQ(linesOf(*label(word, {float(Fonts::textWidth("", 12, "aaaa")), 0})).size(), length / 4);
  // The byte 0xff is not valid anywhere in UTF-8, so each one counts as a replacement character of
  // its own.
  EXPECT_EQ(label(broken)->getContentSize().width, float(length) * float(Fonts::charWidth("", 12, 0xfffd)));
}

TEST_F(LabelPictures, StandOnWholePixelsWhenNotScaled) {
  std::vector<std::vector<uint8_t>> pictures;
  // The first two round to (100, 100), while 100.6 rounds to 101 and must give another picture.
  for (const Vec2 place : {Vec2{100, 100}, {100.4f, 99.7f}, {100.6f, 100}}) {
    const auto text = label("沈青 Boar");
    text->setAnchorPoint({0, 0});
    text->setPosition(place);
    draw([&](Renderer& renderer) { text->visit(renderer); });
    // The pixels are copied, four bytes each, before the next round draws again.
    pictures.emplace_back(picture_->pixels(), picture_->pixels() + picture_->width() * picture_->height() * 4);
  }
  EXPECT_TRUE(pictures[0] == pictures[1]);
  EXPECT_FALSE(pictures[0] == pictures[2]);
}

TEST_F(LabelPictures, KeepTheirUnderlineWhereverTheyStandWhenTheyAreSmaller) {
  const auto ground = Node::create();
  constexpr int count = 10;
  for (int i = 0; i < count; ++i) {
    const auto blank = label("    ");
    blank->setUnderline(true);
    blank->setScale(0.8f);
    // Ten places, each a tenth of a pixel higher than the last, so that the line falls differently
    // on the pixel rows. Blanks have no ink, which leaves the underline as the only white.
    blank->setPosition(float(100 + 50 * i), 100 + float(i) / count);
    ground->addChild(blank);
  }
  show(ground);
  for (int i = 0; i < count; ++i) {
    int seen = 0;
    // Counts white pixels in one column. Exactly one means that the shrunken line neither vanishes
    // between two rows nor covers both.
    for (int y = 80; y < 120; ++y) seen += at(100 + 50 * i, y) == color::white;
    EXPECT_EQ(seen, 1) << i;
  }
}

/// To look at
TEST_F(LabelPictures, OutlinedChineseText) {
  const auto ground = ColorLayer::create({60, 90, 60, 255});
  const auto add = [&](const std::string& text, float size, Vec2 place) {
    const auto added = Label::create(text, "", size);
    added->setAnchorPoint({0, 1});
    added->setPosition(place);
    ground->addChild(added);
    return added;
  };
  float y = 700;
  for (const float size : {12.f, 14.f, 16.f, 18.f, 22.f, 30.f, 48.f}) {
    const auto outlined = add("沈青:北门已开,上来吧! Clay Soldier 520/1300 龘鬱", size, {10, y});
    outlined->setTextColor({255, 220, 100});
    outlined->enableOutline(color::black, size > 20 ? 2 : 1);
    const std::string text = "沈青:北门已开 Wgjpq The silent watch \U00012345";
    // The largest size goes under the outlined text and not beside it.
    const auto plain = add(text, size, size > 40 ? Vec2{10, y - 60} : Vec2{700, y});
    plain->setBold(size == 16);
    plain->setUnderline(size == 18);
    if (size == 22) plain->enableShadow({0, 0, 0, 160}, {2, -2});
    // The next row is lower by this size and a gap of 12.
    y -= size + 12;
  }
  const auto scaled = add("青云 Ridge Boar", 12, {200, 300}), turned = add("青云 Ridge Boar", 24, {450, 300});
  scaled->setScale(1.5f);
  scaled->enableOutline(color::black, 1);
  turned->setRotation(-30);
  turned->enableOutline({200, 0, 0}, 3);
  for (int align = 0; align < 3; ++align) {
    const float left = float(700 + align * 150);
    const auto box = ColorLayer::create({0, 0, 0, 120});
    box->setContentSize({120, 150});
    box->setPosition(left, 150);
    ground->addChild(box);
    const auto boxed =
        add("十个汉字十个汉字十个 and some words that wrap, averyveryverylongwordindeed\nnew", 14, {left, 300});
    boxed->setArea({120, 150});
    // The label hangs from its upper left corner at 300 and is 150 high, so it covers the box that
    // starts at 150. Each of the three values is used for both directions at once.
    boxed->setAlign(align, align);
  }
  show(ground);
  save("outlined text");
}
