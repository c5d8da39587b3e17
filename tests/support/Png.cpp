#include "support/Png.h"

#include <zlib.h>

namespace {

std::string bigEndian(size_t number) { return {char(number >> 24), char(number >> 16), char(number >> 8), char(number)}; }

const Bytef* bytesOf(const std::string& text) { return reinterpret_cast<const Bytef*>(text.data()); }

std::string chunk(const char* kind, const std::string& content) {
  const std::string named = kind + content;
  return bigEndian(content.size()) + named + bigEndian(crc32_z(0, bytesOf(named), named.size()));
}

}  // namespace

/// Written here because the picture library takes many times as long, to make the file a little smaller.
std::string png(int width, int height, std::vector<uint8_t> pixels) {
  const size_t row = size_t(width) * 4;
  std::string rows;
  for (size_t y = 0; y < size_t(height); ++y)
    rows.append(1, '\0').append(reinterpret_cast<const char*>(&pixels[y * row]), row);  // not filtered
  uLongf size = compressBound(rows.size());
  std::string packed(size, '\0');
  compress2(reinterpret_cast<Bytef*>(packed.data()), &size, bytesOf(rows), rows.size(), Z_BEST_SPEED);
  packed.resize(size);
  const std::string rgba8{8, 6, 0, 0, 0};
  return "\x89PNG\r\n\x1a\n" + chunk("IHDR", bigEndian(size_t(width)) + bigEndian(size_t(height)) + rgba8) +
         chunk("IDAT", packed) + chunk("IEND", "");
}
