/*
 * Builds property lists with a single frame as text, has them read into sprite frames and compares
 * rectangle, offset and untrimmed size, or the polygon. The first test writes the same frame in
 * the formats 0 to 3, the second gives a polygon first correctly and then with faults. A faulty
 * polygon costs only the polygon: the frame is still there as a plain rectangle.
 */
#include "res/SheetFrames.h"

#include <gtest/gtest.h>

#include "support/Picture.h"

namespace {

using Entry = std::vector<std::pair<std::string, std::string>>;  // texts by key

/// The frame "x" of a page with this single one; null when the page has none.
engine::RefPtr<engine::SpriteFrame> frameOf(int format, const Entry& entry) {
  std::string list = "<plist><dict><key>frames</key><dict><key>x</key><dict>";
  for (auto& [key, text] : entry) list += "<key>" + key + "</key><string>" + text + "</string>";
  list += "</dict></dict><key>metadata</key><dict><key>format</key><integer>" + std::to_string(format) +
          "</integer><key>size</key><string>{100,50}</string></dict></dict></plist>";
  std::map<std::string, engine::RefPtr<engine::SpriteFrame>> frames;
  GRES::addSpriteFramesWithDictionary(engine::PropertyList::parse(list.data(), list.size()),
                                      engine::Texture::solid(100, 50, {}), frames);
  // Looking up a missing name adds a null entry, so a page that gave no frame returns null here.
  return frames["x"];
}

Entry polygon(const std::string& vertices, const std::string& places, const std::string& triangles) {
  return {{"textureRect", "{{10,20},{30,40}}"},
          {"spriteSize", "{30,40}"},
          {"spriteSourceSize", "{60,40}"},
          {"vertices", vertices},
          {"verticesUV", places},
          {"triangles", triangles}};
}

}  // namespace

TEST(SheetFrames, ReadEveryForm) {
  // Format 0 has an original width of -32 and still gives 32. In format 3 the size comes from
  // spriteSize, so the 9,9 inside textureRect has no effect.
  const std::pair<int, Entry> forms[] = {
      {0,
       {{"x", "1"},
        {"y", "2"},
        {"width", "3"},
        {"height", "4"},
        {"offsetX", "5"},
        {"offsetY", "6"},
        {"originalWidth", "-32"},
        {"originalHeight", "8"}}},
      {1, {{"frame", "{{1,2},{3,4}}"}, {"offset", "{5,6}"}, {"sourceSize", "{32,8}"}}},
      {2, {{"frame", "{{1,2},{3,4}}"}, {"offset", "{5,6}"}, {"sourceSize", "{32,8}"}}},
      {3,
       {{"textureRect", "{{1,2},{9,9}}"},
        {"spriteSize", "{3,4}"},
        {"spriteOffset", "{5,6}"},
        {"spriteSourceSize", "{32,8}"}}},
  };
  for (const auto& [format, entry] : forms) {
    const auto frame = frameOf(format, entry);
    ASSERT_TRUE(frame) << format;
    EXPECT_EQ(frame->rect(), (engine::Rect{1, 2, 3, 4})) << format;
    EXPECT_EQ(frame->offset(), (engine::Vec2{5, 6})) << format;
    EXPECT_EQ(frame->untrimmedSize(), (engine::Size{32, 8})) << format;
  }
  EXPECT_FALSE(frameOf(4, forms[1].second));
}

TEST(SheetFrames, AreWholeRectanglesWhenTheirPolygonIsWrong) {
  const auto frame = frameOf(3, polygon("0 0 30 0 0 40", "10 20 40 20 10 50", "0 1 2"));
  ASSERT_TRUE(frame->polygon());
  // The second corner is written as 30 0 with the place 40 20. Its height becomes 40 - 0 = 40, and
  // on the page of 100 by 50 its place becomes 40 / 100 and 20 / 50, both 0.4.
  const engine::Vertex corner = frame->polygon()->vertices[1];
  EXPECT_EQ(corner.position.x, 30);
  EXPECT_EQ(corner.position.y, 40) << "the text counts from the top";
  EXPECT_FLOAT_EQ(corner.texCoord.x, 0.4f);
  EXPECT_FLOAT_EQ(corner.texCoord.y, 0.4f);

  // In turn: two places for three corners, no places, a triangle with corner 3 where 2 is the
  // last, a negative corner, and nothing at all.
  for (const auto& wrong : {polygon("0 0 30 0 0 40", "10 20 40 20", "0 1 2"), polygon("0 0 30 0 0 40", "", "0 1 2"),
                            polygon("0 0 30 0 0 40", "10 20 40 20 10 50", "0 1 3"),
                            polygon("0 0 30 0 0 40", "10 20 40 20 10 50", "0 1 -2"), polygon("", "", "")}) {
    const auto rectangle = frameOf(3, wrong);
    ASSERT_TRUE(rectangle);
    EXPECT_FALSE(rectangle->polygon());
    EXPECT_EQ(rectangle->rect(), (engine::Rect{10, 20, 30, 40}));
  }
}
