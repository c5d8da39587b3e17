/*
 * Builds filters from a list of words and checks that masking, asking and listing agree. Reading a
 * list replaces the one before.
 */
#include "base/DFAMgr.h"

#include <gtest/gtest.h>

namespace {
GSET::DFAMgr filterOf(const std::string& words) {
  GSET::DFAMgr filter;
  filter.read(words.data(), static_cast<int>(words.size()));
  return filter;
}
}  // namespace

TEST(SensitiveWords, AreMaskedCharacterByCharacter) {
  // One star stands for one character, not one byte: 坏东西 has nine bytes and gets three. With
  // ab,abcd the text abcx follows abcd as far as c, so three are masked although abc is no word.
  const struct {
    const char *words, *text, *masked;
  } cases[] = {
      {"ab,cd", "xxabyycd ab", "xx**yy** **"},
      {"ab", "a b", "a b"},
      {"a", "aaa", "aaa"},  // one character never counts
      {"abc", "ab", "ab"},
      {"ab,abcd", "abcx", "***x"},  // as far as any word goes on
      {"坏东西", "大坏东西!", "大***!"},
      {"**", "****", "****"},
      {" \n,,ab\r\n", "ab", "**"},
      {"a\xff", "a\xff", "**"},
      {"", "anything", "anything"},
  };
  for (auto& expected : cases) {
    const auto filter = filterOf(expected.words);
    std::string text = expected.text;
    filter.replaceWords(text);
    EXPECT_EQ(text, expected.masked) << expected.words;
    EXPECT_EQ(filter.hasSensitiveWords(expected.text), std::string(expected.masked).find('*') != std::string::npos);
  }
}

TEST(SensitiveWords, CanBeReadAnew) {
  auto filter = filterOf("old,abcd,ab");
  EXPECT_EQ(filter.checkSensitiveWords("xabc", 1), 3);
  EXPECT_EQ(filter.checkSensitiveWords("xabc", 9), 0);
  filter.read("new", 3);
  // Found words are added to what the list already holds; old is gone with the first table.
  std::vector<std::string> words{"kept"};
  filter.getSensiviveWords(words, "old new");
  EXPECT_EQ(words, (std::vector<std::string>{"kept", "new"}));
}
