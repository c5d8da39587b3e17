// One attribute of a piece of equipment, as a line of its tip.
#pragma once

#include <string>

namespace GASSIST {

struct AttrCategory {
  enum Kind : int { Range, Basic, Special };

  std::string text;
  std::string addition;  // "(+3)": what of it is this piece's own
  int category = Range;
  bool operator==(const AttrCategory&) const = default;
};

}  // namespace GASSIST
