// Pictures of the world come together on one page, with a property list that says where each lies.
#pragma once
#include <string>

#include "picture.h"

// A picture and the point of it that lies on its place in the world. The game takes the picture for a box around that
// point, whatever the picture's own size: it hangs names and bars at the height of the box.
struct Frame {
  std::string name;
  Picture picture;
  int x = 0, y = 0;
  struct {
    int left, right, up, down;
  } box{};  // all 0: the picture itself
};

bool writeSheet(const std::filesystem::path& file, std::vector<Frame> frames);  // beside FILE.png comes FILE.plist
