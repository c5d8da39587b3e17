/*
 * Checks how versions are written, read and compared; ver is the program's own.
 */
#include "base/GVer.h"

#include <gtest/gtest.h>

TEST(GVer, TellsTheServersTheProgramsVersion) {
  std::string text;
  ver.get_ver(text);
  EXPECT_EQ(text, "1.6.0.0 ");
}

TEST(GVer, ReadsWhatLooksLikeAVersion) {
  // The rows share this object and build on each other: beta from the first is kept by the second,
  // which has no flag, and texts without four numbers change nothing.
  GVer version;
  const std::pair<const char*, const char*> cases[] = {
      {"2.0.1.7 beta", "2.0.1.7 beta"},
      {"  3.1.0.0x", "3.1.0.0 beta"},
      {"2.0.1", "3.1.0.0 beta"},
      {"", "3.1.0.0 beta"},
  };
  for (auto [given, expected] : cases) {
    version.set_ver(given);
    std::string text;
    version.get_ver(text);
    EXPECT_EQ(text, expected) << given;
  }
}

TEST(GVer, ComparesPartsAsNumbersAndIgnoresTheFlag) {
  const GVer newer(1, 10, 0, 0);
  EXPECT_EQ(ver.comp(&newer), -1);
  EXPECT_EQ(newer.comp(&ver), 1);
  GVer marked = ver;
  marked.set_ver_flag("beta");
  EXPECT_EQ(marked.comp(&ver), 0);
}
