// What roles are called.
#pragma once

#include <string>

namespace GGAME {

std::string occupationText(int occupation);  // "" for those that don't exist
std::string sexText(int sex);

}  // namespace GGAME
