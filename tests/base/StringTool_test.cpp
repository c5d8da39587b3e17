/*
 * Checks the text helpers: measuring and breaking lines, writing numbers, packing colours, judging
 * names, digests and encodings. Widths are worked out from Chinese characters or measured by the
 * helper itself, not written down for Latin letters.
 */
#include "base/StringTool.h"

#include <gtest/gtest.h>

#include <climits>
#include <cmath>
#include <set>

using GASSIST::StringTool;

// Chinese characters are as wide as the font is high, whatever the font.
TEST(StringTool, FindsWhatFitsAWidth) {
  EXPECT_EQ(StringTool::stringWidth("中文字", 12), 36u);
  // At size 10 a width of 35 holds three characters and 60 just holds six. tailStart counts
  // characters, not bytes: 3 for the last three, and 6, past the end, when nothing fits.
  const struct {
    int width;
    const char *tail, *head;
    int tailStart;
  } cases[] = {{35, "丁戊己", "甲乙丙", 3}, {60, "甲乙丙丁戊己", "甲乙丙丁戊己", 0}, {5, "", "", 6}};
  for (auto& expected : cases) {
    const std::string text = "甲乙丙丁戊己";
    // leftDisplayString gives the end of the text and rightDisplayString its beginning.
    const auto tail = StringTool::leftDisplayString(text, 10, expected.width);
    EXPECT_EQ(tail.text, expected.tail);
    EXPECT_EQ(tail.index, expected.tailStart);
    EXPECT_EQ(StringTool::rightDisplayString(text, 10, expected.width), expected.head);
    EXPECT_EQ(StringTool::maxStringInWidth(text, 10, expected.width), expected.head);
  }
  EXPECT_EQ(StringTool::maxStringInWidth("中\xe4\xb8", 10, 1000), "中\xe4\xb8") << "a text that was cut";
}

TEST(StringTool, LaysOutAChatText) {
  auto layout = StringTool::stringSize("甲乙丙丁戊己庚", 10, 35);
  EXPECT_EQ(layout.lines, (std::vector<std::string>{"甲乙丙", "丁戊己", "庚"}));
  EXPECT_EQ(layout.lineCount, 2);  // by the whole width: the lines' open ends don't count
  EXPECT_EQ(layout.lastLineWidth, 5 + 5 + 71 % 35);
  // Seven characters of 10 are 70 wide, which is two rows of 35, while only three fit a row and so
  // there are three lines. The height follows lineCount: 2 * 12 = 24.
  EXPECT_EQ(layout.size, (engine::Size{35, 24}));

  layout = StringTool::stringSize("", 10, 35);
  EXPECT_EQ(layout.lines, std::vector<std::string>{""});
  EXPECT_EQ(layout.lineCount, 1);
  EXPECT_EQ(layout.size, (engine::Size{0, 12}));
}

TEST(StringTool, BreaksAChatTextAtBlanksWhereItHasAny) {
  // The rows joined are the text. A blank that ends a row may hang over its width, as in the
  // second case; a word longer than a row is cut where the row ends, and Chinese breaks between
  // characters.
  const struct {
    std::string fits;  // a row is just as wide as this
    std::vector<std::string> rows;
  } cases[] = {{"one two th", {"one two ", "three"}},
               {"one two", {"one two ", "three"}},
               {"m mm", {"m mm", "mmm", "m"}},
               {"a 甲乙", {"a 甲乙", "丙"}}};
  for (const auto& [fits, rows] : cases) {
    std::string text;
    for (const auto& row : rows) text += row;
    // A width of 1000 keeps fits in one row, so the inner call gives its width in the font at
    // hand.
    EXPECT_EQ(StringTool::stringSize(text, 20, int(StringTool::stringSize(fits, 20, 1000).size.width)).lines, rows);
  }
}

TEST(StringTool, WritesNumbers) {
  EXPECT_EQ(StringTool::i2s(INT_MIN), "-2147483648");
  // Halves go away from zero, 2.5 to 3 and -2.5 to -3. The short form has at most two decimals and
  // four digits that count: 1.2345 gives 1.23, 12.345 gives 12.35 and 123456 gives 1.235e+05.
  const struct {
    float value;
    const char *rounded, *shortened;
  } numbers[] = {{0, "0", "0"},      {0.005f, "0", "0.01"},          {1.2345f, "1", "1.23"},
                 {2.5f, "3", "2.5"}, {-2.5f, "-3", "-2.5"},          {12.345f, "12", "12.35"},
                 {0.4f, "0", "0.4"}, {123456, "123456", "1.235e+05"}};
  for (auto& [value, rounded, shortened] : numbers) {
    EXPECT_EQ(StringTool::round(value), rounded);
    EXPECT_EQ(StringTool::f2s(value), shortened);
  }
  const std::pair<long long, const char*> amounts[] = {{0, "0"},        {999, "999"},
                                                       {1000, "1,000"}, {1000005, "1,000,005"},
                                                       {-5, ""},        {LLONG_MAX, "9,223,372,036,854,775,807"}};
  for (auto& [amount, text] : amounts) EXPECT_EQ(StringTool::i2money(amount), text);
}

TEST(StringTool, PacksColours) {
  EXPECT_EQ(static_cast<unsigned>(StringTool::makeRGBA(255, 0, 0, 255)), 0xff0000ff);
  // Red is in the top byte and alpha in the lowest; 256 keeps only its low eight bits, which are
  // 0.
  EXPECT_EQ(StringTool::makeRGBA(256, 1, 2, 3), 0x00010203);
  // 200 sets the highest bit, which decoding must not spread as a sign.
  EXPECT_EQ(StringTool::decodeRGBA(StringTool::makeRGBA(200, 1, 2, 3)), engine::Color4B(200, 1, 2, 3));
}

TEST(StringTool, KnowsWhatATextHolds) {
  // In these rows chinese is settled by the end of the text: a李 and 1李 count, 李a doesn't. A role
  // name must also not begin with a digit or hold an underscore.
  const struct {
    const char* text;
    bool digits, lettersAndDigits, chinese, roleName;
  } cases[] = {{"", false, false, false, false},      {"0123", true, true, false, false},
               {"12a", false, true, false, false},    {"ab_12", false, false, false, false},
               {"李白", false, false, true, true},    {"abc", false, true, false, false},
               {"李a", false, false, false, false},   {"a李", false, false, true, true},
               {"a1李", false, false, true, true},    {"1李", false, false, true, false},
               {"a_李", false, false, true, false},   {"李\xe4\xb8", false, false, false, false},
               {"😀李", false, false, true, true},     {"李😀", false, false, false, false},
               {"\xff李", false, false, true, false}, {"李 ", false, false, false, false}};
  for (auto& expected : cases) {
    EXPECT_EQ(StringTool::isDigital(expected.text), expected.digits) << expected.text;
    EXPECT_EQ(StringTool::isCharOrDigital(expected.text), expected.lettersAndDigits) << expected.text;
    EXPECT_EQ(StringTool::isChinese(expected.text), expected.chinese) << expected.text;
    EXPECT_EQ(StringTool::validName(expected.text), expected.roleName) << expected.text;
  }
  EXPECT_TRUE(StringTool::contain("abcabc", "bc", 1));
  // bc stands at 4 as well, yet the answer is no, so the third argument isn't the place where a
  // search starts.
  EXPECT_FALSE(StringTool::contain("abcabc", "bc", 4));
  EXPECT_FALSE(StringTool::contain("abcabc", "x", -1));
  EXPECT_FALSE(StringTool::match("a", "(")) << "a broken pattern";
}

TEST(StringTool, MakesDigestsUpToTheFirstZeroByte) {
  std::string digest = "before";
  EXPECT_FALSE(StringTool::hashMD5("", digest));
  EXPECT_FALSE(StringTool::hash16MD5("", digest));
  EXPECT_EQ(digest, "before");
  // The length is given because the string would otherwise end at its zero byte; the digest is
  // that of abc.
  EXPECT_TRUE(StringTool::hashMD5(std::string("abc\0def", 7), digest));
  EXPECT_EQ(digest, "900150983cd24fb0d6963f7d28e17f72");
  // The short digest is digits 9 to 24 of the long one.
  EXPECT_TRUE(StringTool::hash16MD5("abc", digest));
  EXPECT_EQ(digest, "3cd24fb0d6963f7d");
}

TEST(StringTool, EncodesForAddressesAndFiles) {
  EXPECT_EQ(StringTool::urlencode("a b&c~\xe4/"), "a+b%26c~%E4%2F");
  const std::pair<std::string, std::string> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xff\xfe\xfd?", "//79Pw=="}};
  for (auto& [plain, text] : cases) {
    EXPECT_EQ(StringTool::base64Encode(plain.data(), static_cast<long>(plain.size())), text);
    std::string decoded(plain.size(), '#');
    StringTool::base64Decode(text.data(), static_cast<long>(text.size()), decoded.data(),
                             static_cast<long>(decoded.size()));
    EXPECT_EQ(decoded, plain);
  }
  std::string code = "id-";
  StringTool::uuid(code);
  // The code is added to the text: 3 + 16 = 19.
  EXPECT_EQ(code.size(), 19u);
  EXPECT_TRUE(StringTool::isCharOrDigital(code.substr(3)));
}
