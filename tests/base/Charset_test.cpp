/*
 * Converts between GBK and UTF-8 and checks the length returned as well as the bytes written.
 */
#include "base/Charset.h"

#include <gtest/gtest.h>

#include <cstring>
#include <string>

TEST(Charset, ConvertsBothWays) {
  char out[16] = {};
  icu_close();
  EXPECT_EQ(dl_icuuc_gbk2utf8(out, sizeof out, "a", 1), 0) << "not opened yet";
  icu_open();
  icu_open();
  EXPECT_EQ(dl_icuuc_gbk2utf8(out, sizeof out, "\xd6\xd0\xce\xc4", 4), 6);
  EXPECT_STREQ(out, "中文");
  EXPECT_EQ(dl_icuuc_utf82gbk(out, sizeof out, "中文", 6), 4);
  EXPECT_STREQ(out, "\xd6\xd0\xce\xc4");

  // The filling shows what is written: three bytes of room take 中 alone, with no closing zero.
  memset(out, '#', sizeof out);
  EXPECT_EQ(dl_icuuc_gbk2utf8(out, 3, "\xd6\xd0\xce\xc4", 4), 6) << "the whole length, though only a part fits";
  EXPECT_EQ(std::string(out, 4), "中#");
  // The broken byte becomes a U+FFFD of three bytes: 1 + 3 = 4.
  EXPECT_EQ(dl_icuuc_gbk2utf8(out, sizeof out, "a\xff", 2), 4);
  EXPECT_STREQ(out, "a\uFFFD");
  EXPECT_EQ(dl_icuuc_gbk2utf8(nullptr, 0, "a", 1), 0);
}
