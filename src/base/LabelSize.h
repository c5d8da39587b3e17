// A text laid out for a given width.
#pragma once

#include <string>
#include <vector>

#include "engine/base/types.h"

namespace GGAME {

struct LabelSize {
  engine::Size size;
  int lineCount = 0;
  int lastLineWidth = 0;
  std::vector<std::string> lines;
};

}  // namespace GGAME
