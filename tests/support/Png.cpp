/*
 * Encodes RGBA pixels as a PNG: the signature, then the chunks IHDR, IDAT and IEND, framed by
 * writeChunk(). packRows() compresses the whole picture in memory first, because a chunk's length
 * stands ahead of its content.
 */
#include "support/Png.h"

#include <zlib.h>

#include <sstream>

namespace {

// Highest byte first, as PNG has its numbers: 1280 becomes 0, 0, 5, 0. Only the lower 32 bits are
// kept.
std::string bigEndian(size_t number) {
  return {char(number >> 24), char(number >> 16), char(number >> 8), char(number)};
}

uLong addToSum(uLong sum, const std::string& bytes) {
  return crc32_z(sum, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

// The checksum covers kind and content but not the length; the sum of the first is carried on into
// the second.
void writeChunk(std::ostream& out, const std::string& kind, const std::string& content) {
  out << bigEndian(content.size()) << kind << content << bigEndian(addToSum(addToSum(0, kind), content));
}

/// Row by row: fresh memory of a picture's size is dear under the sanitizers.
std::string packRows(int width, int height, const uint8_t* pixels) {
  std::string packed;
  z_stream stream{};
  const auto add = [&](const uint8_t* bytes, size_t count, int flush) {
    static thread_local char piece[1 << 16];
    stream.next_in = const_cast<Bytef*>(bytes);
    stream.avail_in = uInt(count);
    // A piece filled to the brim may mean that more output is waiting, so deflate() is called
    // until it leaves room.
    do {
      stream.next_out = reinterpret_cast<Bytef*>(piece);
      stream.avail_out = sizeof piece;
      deflate(&stream, flush);
      packed.append(piece, sizeof piece - stream.avail_out);
    } while (stream.avail_out == 0);
  };
  deflateInit(&stream, Z_BEST_SPEED);
  const size_t row = size_t(width) * 4;
  // PNG wants a filter byte ahead of each row; 0 leaves the row as it is.
  const uint8_t notFiltered = 0;
  for (size_t y = 0; y < size_t(height); ++y) {
    add(&notFiltered, 1, Z_NO_FLUSH);
    add(pixels + y * row, row, Z_NO_FLUSH);
  }
  add(nullptr, 0, Z_FINISH);
  deflateEnd(&stream);
  return packed;
}

}  // namespace

/// Written here because the picture library takes many times as long, to make the file a little smaller.
void writePng(std::ostream& out, int width, int height, const uint8_t* pixels) {
  // 8 bits a channel, colour type 6 for RGBA, the standard compression and filter methods, not
  // interlaced.
  const std::string rgba8{8, 6, 0, 0, 0};
  out << "\x89PNG\r\n\x1a\n";
  writeChunk(out, "IHDR", bigEndian(size_t(width)) + bigEndian(size_t(height)) + rgba8);
  writeChunk(out, "IDAT", packRows(width, height, pixels));
  writeChunk(out, "IEND", "");
}

std::string png(int width, int height, std::vector<uint8_t> pixels) {
  std::ostringstream file;
  writePng(file, width, height, pixels.data());
  return file.str();
}
