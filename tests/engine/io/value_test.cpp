#include "engine/io/value.h"

#include <gtest/gtest.h>

#include <cstring>

#include "support/Damage.h"
#include "support/LogLines.h"

using namespace engine;

namespace {
ValueMap parse(const std::string& text) { return PropertyList::parse(text.data(), text.size()); }
}  // namespace

TEST(PropertyList, HoldsEveryKindOfValue) {
  const auto map = parse(R"(<?xml version="1.0"?><!DOCTYPE plist SYSTEM "file:///etc/passwd">
    <plist version="1.0"><dict>
      <key>name</key><string>a &amp; b</string>
      <key>width</key><integer>12</integer>
      <key>scale</key><real>1.5</real>
      <key>rotated</key><true/>
      <key>frames</key><array><string>7</string><false/><dict><key>x</key><integer>-3</integer></dict></array>
    </dict></plist>)");
  ASSERT_EQ(map.size(), 5u);
  EXPECT_EQ(map.at("name").asString(), "a & b");
  EXPECT_EQ(map.at("width").asString(), "12");
  EXPECT_EQ(map.at("scale").asFloat(), 1.5f);
  EXPECT_EQ(map.at("scale").asInt(), 1);
  EXPECT_TRUE(map.at("rotated").asBool());
  const auto& frames = map.at("frames").asArray();
  ASSERT_EQ(frames.size(), 3u);
  EXPECT_EQ(frames[0].asInt(), 7);
  EXPECT_FALSE(frames[1].asBool());
  EXPECT_EQ(frames[2].asMap().at("x").asInt(), -3);
  EXPECT_TRUE(frames[2].asArray().empty());
}

TEST(PropertyList, IsEmptyWhenMalformed) {
  for (const char* text : {"", "no list", "<plist><dict><key>a</key>", "<plist><array/></plist>"}) {
    EXPECT_TRUE(parse(text).empty()) << text;
  }
  EXPECT_TRUE(PropertyList::load("missing.plist").empty());
}

TEST(PropertyList, SurvivesDamage) {
  const LogLines log;
  const std::string good =
      "<?xml version='1.0'?><!DOCTYPE plist [<!ENTITY a 'b'>]><plist version='1.0'><dict><key>frames</key><dict>"
      "<key>a.png</key><dict><key>frame</key><string>{{1,2},{3,4}}</string><key>rotated</key><true/></dict></dict>"
      "<key>sizes</key><array><integer>-3</integer><real>1e5</real><string>&#x4e2d;</string></array></dict></plist>";
  int read = 0;
  readDamaged(good, [&](const std::string& damaged) {
    for (auto& [key, value] : parse(damaged)) {
      ++read;
      PropertyList::rect(value.asString());
      for (auto& element : value.asArray()) element.asInt();
    }
  });
  EXPECT_GT(read, 0);
  EXPECT_GT(log.count("a property list is broken at byte"), 0);
  std::string deep;
  while (deep.size() < 1 << 20) deep += "<array>";
  EXPECT_LE(peakMemory([&] { parse("<plist><dict><key>a</key>" + deep); }), 64u << 20);
}

TEST(PropertyList, ReadsPlacesFromTexts) {
  EXPECT_EQ(PropertyList::point("{ 1.5, -2 }"), (Vec2{1.5f, -2}));
  EXPECT_EQ(PropertyList::size("{3,4}"), (Size{3, 4}));
  EXPECT_EQ(PropertyList::rect("{{1,2}, {3,4}}"), (Rect{1, 2, 3, 4}));
  for (const char* text : {"", "1,2", "{1,2", "{1;2}", "{nan,2}", "{1,2}}", "{{1,2},{3,4}}"}) {
    EXPECT_EQ(PropertyList::point(text), Vec2()) << text;
  }
}
