/*
 * Checks how the interface is chosen: touch by name or by default, and a refusal to start for an
 * unknown word.
 */
#include "app/Families.h"

#include <gmock/gmock.h>

#include "app/ClientApplication.h"
#include "engine/scene/director.h"
#include "scene/Family.h"
#include "support/TempFolder.h"
#include "world/GGameMgr.h"

using namespace GGAME;

TEST(Families, TouchIsPlayedUnlessAnotherIsNamed) {
  for (const char* word : {"touch", ""}) {
    // Begins with a family that isn't mobile, so that only chooseFamily() can make the check below
    // true. An empty result means no complaint.
    Family::choose({.mobile = false});
    EXPECT_EQ(chooseFamily(word), "");
    EXPECT_TRUE(GGameMgr::isMobile()) << word;
  }
}

TEST(Families, AWordThatIsNoneEndsTheProgramBeforeItsWindowOpens) {
  const TempFolder device;
  device.write("first.json", R"({"interface": "touch"})");
  device.write("last.json", R"({"interface": "round"})");
  // Both files are read in order, and the word of the second one counts.
  setenv("CLOUDPASS_SETTINGS", (device.path() + "first.json:" + device.path() + "last.json").c_str(), 1);
  testing::internal::CaptureStderr();
  EXPECT_FALSE(ClientApplication().didFinishLaunching());
  EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("There is no interface \"round\""));
  EXPECT_FALSE(engine::Director::hasWindow());
}
