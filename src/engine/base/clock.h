// Wall-clock time, which tests can hold and move, and chance.
#pragma once

#include <cstdint>

namespace engine {

namespace Clock {
int64_t now();             // milliseconds since 1970
void hold(int64_t ms);     // time stands still at this moment
void advance(int64_t ms);  // and moves on by hand
void release();            // back to the real time
}  // namespace Clock

/// Uniform, 0 <= x < 1.
float random01();

}  // namespace engine
