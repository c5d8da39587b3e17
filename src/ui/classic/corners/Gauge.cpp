/*
 * Cuts a bar to the share a value has of its maximum, rounded down: 5 of 20 on a picture 150 wide
 * leaves 37.
 */
#include "ui/classic/corners/Gauge.h"

#include <algorithm>

namespace GGAME {

std::string fractionText(int64_t current, int64_t most) { return std::to_string(current) + "/" + std::to_string(most); }

void Gauge::show(int current, int most) const {
  current = std::max(current, 0);
  // A value above the maximum fills the bar but is still written as it is.
  const double width = most < 1 ? 0 : double(full_.width) * std::min(current, most) / most;
  bar_->setTextureRect({0, 0, float(int(width)), full_.height});
  numbers_->setString(fractionText(current, most));
}

}  // namespace GGAME
