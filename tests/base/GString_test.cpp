/*
 * Checks how a text is cut, filled with numbers and converted in place, and how the folders of a
 * path are made.
 */
#include "base/GString.h"

#include <gtest/gtest.h>

#include "support/TempFolder.h"

using GBASE::GString;
using Parts = std::vector<std::string>;

TEST(GString, CutsATextAtEverySeparator) {
  // split trims the ends of the whole text, not each part: " a , b,\n" gives "a " and " b" with
  // their inner blanks, and an empty last part. With an empty separator the text stays whole.
  const struct {
    std::string text, separator;
    Parts parts, untrimmed;
  } cases[] = {
      {"a,,b", ",", {"a", "", "b"}, {"a", "", "b"}},
      {"", ",", {""}, {""}},
      {" a , b,\n", ",", {"a ", " b", ""}, {" a ", " b", "\n"}},
      {" x||y| ", "||", {"x", "y|"}, {" x", "y| "}},
      {"whole", "", {"whole"}, {"whole"}},
  };
  for (auto& expected : cases) {
    GString text(expected.text);
    text.splitWithoutTrim(expected.separator);
    EXPECT_EQ(text.parts, expected.untrimmed) << expected.text;
    text.split(expected.separator);
    EXPECT_EQ(text.parts, expected.parts) << expected.text;
  }
}

TEST(GString, CutsATextIntoWords) {
  GString text("  one\t two\r\n\n");
  text.splitBlank();
  EXPECT_EQ(text.parts, (Parts{"one", "two"}));
  GString blank(" \r\n\t");
  blank.splitBlank();
  EXPECT_EQ(blank.splitCount(), 0);
  EXPECT_EQ(blank.text, "");
}

TEST(GString, FillsNumbersWithZeros) {
  GString text("img_");
  text.append(42, 4);
  // 4 is the least width, not the greatest: 42 becomes 0042, and 12345 keeps all five digits.
  text.append(12345, 4);
  EXPECT_EQ(text.text, "img_004212345");
}

TEST(GString, BecomesUtf8WithoutLosingItsEnd) {
  GString text;
  // Each round adds three bytes and becomes six, 中 and U+FFFD with three each, so the result is
  // twice as long as the text was.
  for (int i = 0; i < 1000; ++i) text.append("\xd6\xd0\xff");
  text.toUTF8();
  EXPECT_EQ(text.text.size(), 6000u);
  EXPECT_TRUE(text.text.ends_with("中\uFFFD"));
}

TEST(GString, MakesTheMissingFoldersOfAPath) {
  const TempFolder folder;
  GString path(folder.path() + "a/b//c/");
  EXPECT_FALSE(path.dirExist());
  path.confimDirExist();
  path.confimDirExist();
  EXPECT_TRUE(path.dirExist());
}
