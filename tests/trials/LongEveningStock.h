// What the client holds at one moment.
#pragma once

#include <cstdint>
#include <iosfwd>

#include "sample/server/Server.h"

struct Stock {
  /// The server lives in the same process. Its list of requests is left out; all else of it counts as the client's.
  static Stock take(const sample::Server& server);
  static bool residentTells();  // the address sanitizer holds freed memory back

  int64_t heap, resident;  // kB; the software driver keeps the textures in both
  int64_t nodes, listeners, textures;
};

std::ostream& operator<<(std::ostream& out, const Stock& stock);
