#include "engine/io/files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <thread>

#include "support/LogLines.h"
#include "support/TempFolder.h"

using namespace engine;
namespace fs = std::filesystem;

TEST(Files, AreLookedForInTheOrderOfTheSearchPaths) {
  const TempFolder package, early, late;
  setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
  package.write("a.txt", "package");
  package.write("patch/a.txt", "patch");
  EXPECT_EQ(Files::readText("a.txt"), "package");

  Files::addSearchPath(late.path());
  Files::addSearchPath("patch", true);
  Files::addSearchPath(early.path() + "later", true);
  EXPECT_EQ(Files::readText("a.txt"), "patch");
  early.write("later/a.txt", "early");
  late.write("ui/b.txt", "late");
  EXPECT_EQ(Files::readText("a.txt"), "early");
  EXPECT_EQ(Files::fullPath("ui/b.txt"), late.path() + "ui/b.txt");
  EXPECT_EQ(Files::readText(package.path() + "a.txt"), "package");

  LogLines log;
  for (const char* missing : {"", "ui", "A.txt", "/none", "/"}) {
    EXPECT_FALSE(Files::exists(missing)) << missing;
    EXPECT_TRUE(Files::read(missing).empty()) << missing;
  }
  EXPECT_TRUE(log.all().empty());
  unsetenv("ENGINE_PACKAGE_DIR");
}

TEST(Files, AreWrittenOnlyInTheWritableFolder) {
  const TempFolder outside;
  outside.write("kept.txt", "kept");
  const std::string root = Files::writablePath();
  fs::create_symlink(outside.path(), root + "link");
  fs::create_symlink(outside.path() + "kept.txt", root + "link.txt");

  for (const std::string& name : {std::string("link/kept.txt"), std::string("link.txt"), outside.path() + "kept.txt",
                                  "../" + fs::path(outside.path()).parent_path().filename().string() + "/kept.txt",
                                  root + "../kept.txt", std::string(), std::string("."), std::string("a/.."), root}) {
    EXPECT_FALSE(Files::writeText(name, "changed")) << name;
    EXPECT_FALSE(Files::remove(name)) << name;
  }
  EXPECT_EQ(Files::readText(outside.path() + "kept.txt"), "kept");

  EXPECT_TRUE(Files::writeText("new/folder/a.txt", "one"));
  EXPECT_TRUE(Files::write(root + "new/folder/a.txt", {'t', 'w', 'o'}));
  EXPECT_EQ(Files::readText(root + "new/folder/a.txt"), "two");
  EXPECT_EQ(std::distance(fs::directory_iterator(root + "new/folder"), {}), 1);
  EXPECT_FALSE(Files::remove("new"));
  EXPECT_TRUE(Files::remove("new/folder/a.txt"));
  EXPECT_FALSE(Files::remove("new/folder/a.txt"));
}

TEST(Files, AreNeverSeenHalfWrittenByOtherThreads) {
  const std::string path = Files::writablePath() + "busy.txt";
  const std::string small(10, 'a'), large(100'000, 'b');
  Files::writeText(path, small);
  std::thread writer([&] {
    for (int i = 0; i < 100; ++i) Files::writeText(path, i % 2 ? small : large);
  });
  for (int i = 0; i < 100; ++i) {
    const std::string seen = Files::readText(path);
    EXPECT_TRUE(seen == small || seen == large) << seen.size();
  }
  writer.join();
}
