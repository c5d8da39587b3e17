// One line a call, to stderr or to the sink.
#pragma once

#include <functional>

#include "engine/base/types.h"

namespace engine {

/// From any thread; with or without "\n" at the end. Texts from outside are arguments, never the format.
void log(const char* format, ...) __attribute__((format(printf, 1, 2)));
/// Takes the lines instead of stderr; an empty function gives them back.
void setLogSink(std::function<void(Str line)> sink);

/// Logs a line only the first time.
void logOnce(Str line);
/// The same for "WHAT is missing: NAME".
void logMissing(Str what, Str name);

}  // namespace engine
