// The tables of pictures. One line is one picture, or one for each entry of its lists:
//   NAME STYLE [WIDTHxHEIGHT] [WORD=VALUE ..]
// "{a,b,c}" and "{1..9}" are lists; all lists of a line go along together, "{0..1:5}" is five numbers from 0 to 1. For
// each entry of lists in square brackets those in braces run anew. "@" is the last part of the name.
// With fine=1 the picture is also drawn twice as large, as "NAME@2x".
#pragma once
#include "text.h"

struct Order {
  std::string name, style;
  std::string line;  // the whole line, for this entry
  Words words;       // what it says, over all other words

  int w() const { return int(words.number("w")); }
  int h() const { return int(words.number("h")); }
};

std::vector<Order> readTable(const std::filesystem::path& file, const Words& words);
