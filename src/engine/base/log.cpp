#include "engine/base/log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <set>
#include <string>

namespace engine {

namespace {
struct Output {
  std::mutex lock;
  std::function<void(Str line)> sink;
  std::set<std::string> told;
};
Output& output() {
  static auto* only = new Output;
  return *only;
}

std::string formatted(const char* format, va_list arguments) {
  va_list again;
  va_copy(again, arguments);
  char small[512];
  int length = vsnprintf(small, sizeof small, format, arguments);
  std::string text;
  if (length >= int(sizeof small)) {
    text.resize(size_t(length) + 1);
    vsnprintf(text.data(), text.size(), format, again);
    text.pop_back();
  } else if (length > 0) {
    text.assign(small, size_t(length));
  }
  va_end(again);
  return text;
}
}  // namespace

void log(const char* format, ...) {
  va_list arguments;
  va_start(arguments, format);
  std::string line = formatted(format, arguments);
  va_end(arguments);
  while (!line.empty() && line.back() == '\n') line.pop_back();

  std::function<void(Str)> sink;
  {
    std::lock_guard guard(output().lock);
    sink = output().sink;
  }
  if (sink) return sink(line);  // outside the lock: a sink may log
  line += '\n';
  fwrite(line.data(), 1, line.size(), stderr);
}

void setLogSink(std::function<void(Str line)> sink) {
  std::lock_guard guard(output().lock);
  output().sink = std::move(sink);
}

void logOnce(Str line) {
  {
    std::lock_guard guard(output().lock);
    if (!output().told.insert(line).second) return;
  }
  log("%s", line.c_str());
}

void logMissing(Str what, Str name) { logOnce(what + " is missing: " + name); }

}  // namespace engine
