/*
 * Turns typed text into a number that is clamped to 64 bits instead of wrapping.
 */
#include "base/LeadingInt.h"

#include <charconv>
#include <limits>

namespace GBASE {

int64_t leadingInt(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
  // from_chars takes a minus but no plus. "+5" gives 5, while "+-5" keeps its plus and so gives 0.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  int64_t number = 0;
  // Without digits from_chars leaves number at its 0.
  if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc::result_out_of_range) {
    return number;
  }
  return text.starts_with('-') ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max();
}

}  // namespace GBASE
