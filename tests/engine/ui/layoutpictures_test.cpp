/*
 * Lists the pictures a layout file needs, found in its nodes and in the kinds they use, with a
 * temporary folder standing in as the package.
 */
#include "engine/ui/layoutpictures.h"

#include <gmock/gmock.h>

#include "support/TempFolder.h"

TEST(PicturesOfALayout, AreThoseOfItsNodesAndOfTheKindsItUses) {
  const TempFolder package;
  setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
  for (const char* name : {"base.png", "inner.png", "own.png", "unused.png"}) package.write(name, "picture");
  package.write("common.json", R"({"include": ["window.json"], "define": {
      "base": {"kind": "layout", "picture": "base.png"}, "inner": {"kind": "image", "picture": "inner.png"},
      "unused": {"kind": "image", "picture": "unused.png"}}})");
  package.write("window.json", R"({"include": ["common.json"],
      "define": {"form": {"kind": "base", "inner a": {}}, "spare": {"kind": "unused"}},
      "form a": {"image b": {"picture": "own.png"}}, "form c": {"picture": "missing.png"}})");
  // A kind that is defined but not used, such as spare, adds nothing, and neither does a picture
  // without a file, such as missing.png. The inner picture is reached through form.
  EXPECT_THAT(engine::LayoutFile::pictures("window.json"), testing::ElementsAre("base.png", "inner.png", "own.png"));
  unsetenv("ENGINE_PACKAGE_DIR");
}
