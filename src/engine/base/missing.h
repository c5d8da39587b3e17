// What the program has asked for in vain.
#pragma once

#include <string>
#include <vector>

namespace engine {

/// The lines of logMissing(), oldest first.
std::vector<std::string> missingSoFar();

}  // namespace engine
