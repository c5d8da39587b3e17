// Windows load their nodes from JSON files written by hand.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/layout.h"

namespace engine::LayoutFile {

RefPtr<Layout> load(Str name);               // in the file's own size; null when missing or broken
RefPtr<Layout> load(Str name, Size fitted);  // in this size, pins applied
void refit(Node* loaded);                    // after a loaded node got another size: applies the pins below it
/// One line for each fault, and for each of `required` ("panel/title" or "panel/title:text") that is missing.
std::vector<std::string> check(Str name, const std::vector<std::string>& required = {});

}  // namespace engine::LayoutFile
