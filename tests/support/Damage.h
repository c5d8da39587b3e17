// Feeds readers of files with damaged ones.
#pragma once

#include <functional>
#include <string>

/// Reads many damaged copies of a good file: cut, changed, doubled, the same ones each time. None may crash the reader
/// or have it take more than 64 MB. A few hundred rounds, or as many as the variable DAMAGE_ROUNDS says.
void readDamaged(const std::string& good, const std::function<void(const std::string& damaged)>& read);

/// The most memory in use while the function runs, beyond what was before. Known under the address sanitizer, else 0.
size_t peakMemory(const std::function<void()>& function);
size_t memoryInUse();  // likewise
