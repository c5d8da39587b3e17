// Files by name: read through the search paths, written only in the writable folder. From any thread.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/types.h"

namespace engine {

using Data = std::vector<uint8_t>;

namespace Files {
void addSearchPath(Str folder, bool front = false);
std::string fullPath(Str name);  // "" when there is no such file
bool exists(Str name);
Data read(Str name);  // empty when missing, as the next
std::string readText(Str name);
bool write(Str name, const Data& data);
bool writeText(Str name, Str text);
bool remove(Str name);
std::string writablePath();  // absolute, exists, ends in "/", as the next
std::string packagePath();
void setApplicationName(Str name);  // that of the writable folder
}  // namespace Files

}  // namespace engine
