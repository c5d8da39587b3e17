// Small sprite sheets, as plain files and packed.
#pragma once

#include <string>
#include <vector>

#include "sample/pack/Pack.h"
#include "support/Png.h"

/// A description of format 2 in which every frame covers the whole picture.
inline std::string listOf(const std::vector<std::string>& frames) {
  std::string list = "<plist><dict><key>frames</key><dict>";
  for (auto& name : frames) {
    list += "<key>" + name +
            "</key><dict><key>frame</key><string>{{0,0},{2,2}}</string><key>offset</key><string>{0,0}</string>"
            "<key>sourceSize</key><string>{2,2}</string><key>rotated</key><false/></dict>";
  }
  return list + "</dict><key>metadata</key><dict><key>format</key><integer>2</integer></dict></dict></plist>";
}

inline std::string smallPicture() { return png(2, 2, std::vector<uint8_t>(16, 200)); }
