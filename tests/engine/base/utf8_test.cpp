/*
 * Checks that text is counted and cut by characters rather than bytes, and that broken bytes
 * survive unchanged.
 */
#include "engine/base/utf8.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Utf8, CountsABrokenByteAsOneCharacterAndKeepsIt) {
  const struct {
    // In the second case \xe4 announces three bytes but z comes third, so two broken characters
    // are counted and z remains itself.
    std::string text;
    std::vector<char32_t> characters;
  } cases[] = {{"a中😀", {'a', U'中', U'😀'}},
               {"\xe4\xb8z", {0xfffd, 0xfffd, 'z'}},        // cut short
               {"\xc0\xaf", {0xfffd, 0xfffd}},              // longer than needed
               {"\xed\xa0\x80", {0xfffd, 0xfffd, 0xfffd}},  // half a pair of UTF-16
               {"\xf4\x90\x80\x80z", {0xfffd, 0xfffd, 0xfffd, 0xfffd, 'z'}},
               {std::string("\0\x80", 2), {0, 0xfffd}},
               {"", {}}};
  for (auto& [text, characters] : cases) {
    const Utf8Text read(text);
    ASSERT_EQ(read.length(), int(characters.size())) << text;
    for (int i = 0; i < read.length(); ++i) EXPECT_EQ(read.codePoint(i), characters[size_t(i)]) << text;
    EXPECT_EQ(read.str(), text);
    EXPECT_EQ(isUtf8(text), text == repairUtf8(text));
  }
}

TEST(Utf8, IsCutAndJoinedBetweenCharacters) {
  Utf8Text text("甲乙丙丁");
  EXPECT_EQ(text.at(1), "乙");
  EXPECT_EQ(text.sub(2), "丙丁");
  // A start below zero counts as zero, and the length is not shortened for it.
  EXPECT_EQ(text.sub(-5, 2), "甲乙");
  EXPECT_EQ(text.sub(3, 100), "丁");
  EXPECT_EQ(text.at(4) + text.at(-1), "");
  text.insert(1, "ab");
  text.erase(3, 2);
  text.erase(9);
  text.insert(99, "!");
  // Inserting gives 甲ab乙丙丁, erasing two from 3 gives 甲ab丁, erasing at 9 does nothing, and
  // inserting at 99 appends.
  EXPECT_EQ(text.str(), "甲ab丁!");
}
