// Which pictures a layout file shows, found without making its nodes.
#pragma once

#include <string>
#include <vector>

#include "engine/base/types.h"

namespace engine::LayoutFile {

/// Those that its nodes and their kinds name, each once; not those of kinds that it leaves unused. Any thread.
std::vector<std::string> pictures(Str file);

}  // namespace engine::LayoutFile
