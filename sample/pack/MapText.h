// A map written as text, with the pictures that it is made of.
//   row ..::##      a letter for each corner where four cells meet: . grass, : earth, # paving
//   solid gate 6 2  a thing that nobody can cross: so many cells across and up from where it stands; others take one
//   put gate 32 15  a thing on the centre of this cell; parts of cells move it
//   line wall 0 15 9 2 0        so many things from this cell on, each so many cells right and down from the last
//   door door 17 35             a thing that the server opens; then its picture is that of the name with ".open"
//   closed 0 13 64 1            cells that nobody can cross: from this one on, so many across and down
//   wood 0 0 9 48 pine1 tree1   such trees side by side, from this cell on, so many cells across and down
//   block 32 24     how many cells load together
#pragma once

#include <string>
#include <vector>

#include "engine/io/value.h"

namespace pack {

/// A picture with many others on it, and where they lie.
struct Atlas {
  std::string picture;  // PNG
  engine::ValueMap list;
};

struct PlainMap {
  std::string file;                 // with its header
  std::vector<std::string> sheets;  // packed, one for each block
};

/// Without cells when the text is wrong; the log says where.
PlainMap drawMap(const std::string& text, const Atlas& ground, const Atlas& things);

/// The cells that nobody can cross, for a server: it needs no pictures.
struct Walls {
  int width = 0, height = 0;
  std::vector<bool> solid;  // row by row
};
Walls walls(const std::string& text);

}  // namespace pack
