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

TEST(Cipher, IsThePublishedOne) {
  const std::string text = "Hello World! 你好，中国！";
  const Data expected{0x42, 0x77, 0x01, 0xd4, 0x2d, 0x2b, 0x1d, 0x0a, 0x19, 0xd5, 0xe4, 0x62,
                      0x3c, 0xce, 0x1d, 0xb1, 0x9b, 0x51, 0x8b, 0xda, 0x4d, 0xae, 0x9e, 0xec,
                      0xaa, 0xf5, 0xfb, 0xe9, 0xc1, 0x57, 0xbe, 0xba, 0xc8, 0x1d, 0x72, 0xfa};
  EXPECT_EQ(xxteaEncrypt(Data(text.begin(), text.end()), "1234567890"), expected);
}

TEST(Cipher, RefusesWhatHasNoFittingLength) {
  Data plain{9};
  const Data good = xxteaEncrypt({1, 2, 3, 4, 5}, "key");
  EXPECT_FALSE(xxteaDecrypt(good, "other key", plain));
  for (size_t length = 1; length < good.size(); ++length) {
    EXPECT_FALSE(xxteaDecrypt(Data(good.begin(), good.begin() + ptrdiff_t(length)), "key", plain)) << length;
  }
  EXPECT_EQ(plain, Data{9});
}
