// Lets a test learn what the fields of messages are, which their frames don't tell.
#pragma once

#include <string>

namespace sample {

/// Where set, sees each frame whenever a number or the characters of a text have been added to it.
inline void (*fieldWatch)(const std::string& frameSoFar, size_t added, bool isText) = nullptr;

}  // namespace sample
