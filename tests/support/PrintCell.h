// A cell of the map in the words of a failed test. Every test has it: see tests/CMakeLists.txt.
#pragma once

#include <ostream>

#include "base/GCell.h"

namespace GCORE {
inline void PrintTo(const GCell& cell, std::ostream* out) { *out << "cell " << cell.x << "," << cell.y; }
}  // namespace GCORE
