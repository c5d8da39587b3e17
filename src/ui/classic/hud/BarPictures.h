// The pictures of the main bar.
#pragma once

#include <string>

namespace GGAME {

inline std::string barPicture(const std::string& name) { return "ui/game_main/main_guide_pc/" + name + ".png"; }

}  // namespace GGAME
