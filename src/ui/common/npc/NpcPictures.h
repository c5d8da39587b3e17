// The pictures that the numbers in an NPC's page stand for.
#pragma once

#include <array>
#include <string>

#include "ui/common/Look.h"

namespace GGAME::npc {

struct Reel {
  std::string folder;
  int frames = 0;  // 0: there is no such animation
  std::string frame(int index) const { return folder + "/ani" + std::to_string(index) + ".png"; }
};

/// A name without ".png" below the family's folder; "public/" is its folder of small pieces.
std::string picture(const Look& look, const std::string& name);
std::string framePicture(const Look& look, int pageId);  // "": the page has none
std::string imagePicture(const Look& look, int imgId);
std::array<std::string, 3> buttonPictures(const Look& look, int butId);
Reel reelOf(const Look& look, int aniId);

}  // namespace GGAME::npc
