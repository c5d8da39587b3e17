// Days, as players read them.
#pragma once

#include <cstdint>
#include <ctime>
#include <string>

namespace sample {

inline std::string dayOf(int64_t moment) {
  char text[16];
  const time_t now = moment / 1000;
  tm local;
  strftime(text, sizeof text, "%Y-%m-%d", localtime_r(&now, &local));
  return text;
}

}  // namespace sample
