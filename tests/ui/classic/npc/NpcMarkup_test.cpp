/*
 * Checks how NPC markup is split into rows of texts, commands and places, by writing the decoded
 * rows out as one short string and comparing that.
 */
#include "ui/classic/npc/NpcMarkup.h"

#include <gtest/gtest.h>

namespace {

/// Items apart by "|", a command behind "=", a place behind "@", and ";" behind each row.
std::string decoded(const std::string& markup, bool withPlaces) {
  std::string told;
  for (const GGAME::NpcRow& row : GGAME::decodeNpcMarkup(markup, withPlaces)) {
    for (const auto& [text, command, x, y] : row) {
      told += text + (command.empty() ? "" : "=" + command);
      told += (x || y ? "@" + std::to_string(x) + "," + std::to_string(y) : "") + "|";
    }
    // The last "|" of a row becomes its ";", which needs at least one item in each row. A row
    // without text still has an empty item, so a closing backslash yields "Hello;;".
    told.back() = ';';
  }
  return told;
}

TEST(NpcMarkup, IsLinesOfTextsAndCommands) {
  for (const auto& [markup, rows] : {std::pair{"", ""},
                                     {"Hello\\", "Hello;;"},
                                     {"a<x/@go>b<y/@on>", "a|x=go|b|y=on|;"},
                                     {"a<x/@>b", "a|x|b;"},
                                     {"1 <2> 3", "1 <2> 3;"},
                                     {"1 <2> <x/@go>", "1 |2| |x=go|;"},
                                     {"(/L30,20)hi", "(/L30,20)hi;"}}) {
    EXPECT_EQ(decoded(markup, false), rows);
  }
}

TEST(NpcMarkup, ByTouchALineMayHaveItsPlace) {
  // A coordinate that is no number counts as 0. A mark with three numbers gives no place, but it
  // is still taken out of the text.
  for (const auto& [markup, rows] : {std::pair{"(/L30,20)a<x/@go>b\\c", "a@30,20|x=go@30,20|b@30,20;c;"},
                                     {"(/Lx,20)hi", "hi@0,20;"},
                                     {"(/L1,2,3)hi", "hi;"}}) {
    EXPECT_EQ(decoded(markup, true), rows);
  }
}

TEST(NpcMarkup, WhatIsBrokenStaysPlainText) {
  for (const std::string line : {"a/@b", "a<x/@go", "x/@go>", "a>b<x/@go>", "(/L30,20 <x/@go>"}) {
    EXPECT_EQ(decoded(line, true), line + ";");
  }
}

}  // namespace
