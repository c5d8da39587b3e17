// Numbers that a player has typed.
#pragma once

#include <cstdint>
#include <string_view>

namespace GBASE {

/// The number with which the text begins, behind blanks and a sign; 0 without one. What is too large for 64 bits counts
/// as the largest that fits, so it never wraps into a range that a caller tests for.
int64_t leadingInt(std::string_view text);

}  // namespace GBASE
