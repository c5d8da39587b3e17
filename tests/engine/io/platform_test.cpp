#include "engine/io/platform.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "support/LogLines.h"
#include "support/TempFolder.h"

using namespace engine;

TEST(Platform, SealsTexts) {
  Platform::setProtectionKey({1, 2, 3});
  for (const std::string& text : {std::string(), std::string("pass\0word", 9), std::string(70000, 'x')}) {
    const Data sealed = Platform::protect(text);
    EXPECT_NE(sealed, Platform::protect(text)) << "equal texts must not look alike";
    std::string opened = "before";
    ASSERT_TRUE(Platform::unprotect(sealed, opened));
    EXPECT_EQ(opened, text);

    Data changed = sealed;
    changed.back() ^= 1;
    opened = "before";
    EXPECT_FALSE(Platform::unprotect(changed, opened));
    EXPECT_FALSE(Platform::unprotect(Data(sealed.begin(), sealed.begin() + 27), opened));
    EXPECT_EQ(opened, "before");
  }
  const Data sealed = Platform::protect("text");
  std::string opened;
  Platform::setProtectionKey({});
  EXPECT_TRUE(Platform::protect("text").empty());
  EXPECT_FALSE(Platform::unprotect(sealed, opened));
}

TEST(Platform, HandsCallsToTheHost) {
  LogLines log;
  EXPECT_EQ(Platform::hostCall("nativePay", "secret"), "");
  EXPECT_EQ(log.count("nativePay"), 1);
  EXPECT_EQ(log.count("secret"), 0);

  std::string calls;
  Platform::setHostHandler([&](Str method, Str argument) {
    calls += method + "(" + argument + ")";
    Platform::setHostHandler(nullptr);
    return "done";
  });
  EXPECT_EQ(Platform::hostCall("nativePay", "5"), "done");
  EXPECT_EQ(calls, "nativePay(5)");
}

TEST(Platform, OpensAddressesWithoutAShell) {
  const TempFolder folder;
  folder.write("xdg-open", "#!/bin/sh\nprintf '%s|%s' \"$#\" \"$1\" > " + folder.path() + "new && mv " + folder.path() +
                               "new " + folder.path() + "called\n");
  std::filesystem::permissions(folder.path() + "xdg-open", std::filesystem::perms::owner_all);
  setenv("PATH", (folder.path() + ":" + getenv("PATH")).c_str(), 1);
  for (const char* bad : {"", "-h", "http://a\nb", "\x7f"}) Platform::openUrl(bad);

  Platform::openUrl("http://a/?b=$(id)&c='d");
  std::string call;
  for (int i = 0; i < 500 && call.empty(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    std::getline(std::ifstream(folder.path() + "called"), call);
  }
  EXPECT_EQ(call, "1|http://a/?b=$(id)&c='d");

  std::string told;
  Platform::setHostHandler([&](Str method, Str argument) { return told = method + " " + argument; });
  Platform::openUrl("http://a/");
  EXPECT_EQ(told, "openUrl http://a/");
  Platform::setHostHandler(nullptr);
}
