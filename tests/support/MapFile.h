// The bytes of made-up map files.
#pragma once

#include <cstdint>
#include <vector>

// A blank map with a 64-byte header and one record per cell, into which tests write words.
struct MapFile {
  int width = 10, height = 10;
  int recordSize = 14;
  int blockWidth = 4, blockHeight = 5;

  // Built from the sizes above, so it must stay below them, and sizes changed later don't alter
  // it.
  std::vector<uint8_t> bytes = blank();

  // The low byte comes first.
  void put(size_t offset, int word) { bytes[offset] = uint8_t(word), bytes[offset + 1] = uint8_t(word >> 8); }
  // Cells run column by column: with the default sizes, cell (1, 2) starts at 64 + 12 * 14 = 232.
  void put(int x, int y, int offset, int word) { put(size_t(64 + (x * height + y) * recordSize + offset), word); }
  void putWall(int x, int y) { put(x, y, 0, 0x8000); }

 private:
  std::vector<uint8_t> blank() const {
    std::vector<uint8_t> file(4);
    // Block counts are rounded up: 10 cells in blocks of 4 need 3.
    for (int word : {blockWidth, blockHeight, (width + blockWidth - 1) / blockWidth,
                     (height + blockHeight - 1) / blockHeight, width, height, recordSize + 1})
      file.insert(file.end(), {uint8_t(word), uint8_t(word >> 8)});
    file.resize(size_t(64 + width * height * recordSize));
    return file;
  }
};
