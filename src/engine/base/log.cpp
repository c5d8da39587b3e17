/*
 * Formats a line, strips its trailing newlines and hands it to the sink or to stderr. logOnce()
 * and logMissing() share one set of told lines, so what one has told is old news to the other. A
 * single mutex guards the sink, that set and the missing lines; it isn't recursive, so it must be
 * free again before log() is called.
 */
#include "engine/base/log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <set>
#include <string>

#include "engine/base/missing.h"

namespace engine {

namespace {
struct Output {
  std::mutex lock;
  std::function<void(Str line)> sink;
  std::set<std::string> told;
  std::vector<std::string> missing;
};
Output& output() {
  // Never deleted, so destructors that run at exit can still log.
  static auto* only = new Output;
  return *only;
}

std::string formatted(const char* format, va_list arguments) {
  va_list again;
  // The first vsnprintf uses up `arguments`; the second pass needs a copy.
  va_copy(again, arguments);
  char small[512];
  int length = vsnprintf(small, sizeof small, format, arguments);
  std::string text;
  // The length leaves out the closing zero: 511 characters fit into `small`, 512 are formatted
  // again in the string.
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

/// Names may come from a server, so not all are remembered; those beyond the limit aren't told either.
static bool isNews(Str line) {
  constexpr size_t mostRemembered = 10'000;
  std::lock_guard guard(output().lock);
  return output().told.size() < mostRemembered && output().told.insert(line).second;
}

void logOnce(Str line) {
  if (isNews(line)) log("%s", line.c_str());
}

void logMissing(Str what, Str name) {
  const std::string line = what + " is missing: " + name;
  if (!isNews(line)) return;
  log("%s", line.c_str());
  std::lock_guard guard(output().lock);
  output().missing.push_back(line);
}

std::vector<std::string> missingSoFar() {
  std::lock_guard guard(output().lock);
  return output().missing;
}

}  // namespace engine
