// Pictures as files.
#pragma once

#include <cstdint>
#include <iosfwd>
#include <string>
#include <vector>

/// A PNG of these pixels, RGBA, top row first.
std::string png(int width, int height, std::vector<uint8_t> pixels);
void writePng(std::ostream& out, int width, int height, const uint8_t* pixels);
