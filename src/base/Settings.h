// The values that differ between installations: addresses, keys and what the servers share with us.
#pragma once

#include <string>

/// Reads "settings.json" of the package; the files that CLOUDPASS_SETTINGS names ("one.json:two.json") replace single
/// entries, the last one last. Read once, from any thread. Some values are secrets: never log them.
namespace Settings {
std::string text(const std::string& name);  // "" when there is none
int number(const std::string& name);        // 0 when there is none
}  // namespace Settings
