#include "engine/io/digest.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Digest, KnowsTheMd5OfKnownTexts) {
  EXPECT_EQ(md5Hex(nullptr, 0), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(md5Hex("abc", 3), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(Cipher, GivesBackWhatItTook) {
  const std::string key = "thirteen char";
  for (size_t length = 0; length <= 17; ++length) {
    Data plain(length);
    for (size_t i = 0; i < length; ++i) plain[i] = uint8_t(i * 37);
    const Data cipher = xxteaEncrypt(plain, key);
    Data back{1, 2, 3};
    EXPECT_TRUE(xxteaDecrypt(cipher, key, back));
    EXPECT_EQ(back, plain);
    EXPECT_EQ(cipher.size(), length ? (length + 3) / 4 * 4 + 4 : 0);
  }
}
