/*
 * Builds pictures in memory and checks what the decoder makes of them. The helpers put a PNG
 * together chunk by chunk with chosen colour types, so the bytes that must come out are known;
 * JPEG files are written by SDL_image. From these come the exact comparisons, the decoding in
 * several threads, the files that must be refused and the damaged ones. Damage is tried twice,
 * once as it is and once with the sums of the chunks put right, since a wrong sum alone could end
 * the reading early.
 */
#include "engine/gfx/image.h"

#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>
#include <zlib.h>

#include <thread>

#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"

using namespace engine;

namespace {
using Bytes = std::string;

// The highest byte comes first, as PNG wants it: 258 gives 0, 0, 1, 2. Bits above the lowest 32
// are lost.
Bytes bigEndian(size_t number) { return {char(number >> 24), char(number >> 16), char(number >> 8), char(number)}; }

// The sum covers kind and content but not the length. With a kind of four letters the chunk is 12
// bytes longer than its content, which withRightSums relies on.
Bytes chunk(const Bytes& kind, const Bytes& content) {
  const Bytes summed = kind + content;
  const auto sum = crc32(0, reinterpret_cast<const Bytef*>(summed.data()), uInt(summed.size()));
  return bigEndian(content.size()) + summed + bigEndian(sum);
}

enum ColorType : char { Gray = 0, Rgb = 2, Indexed = 3, GrayAlpha = 4, Rgba = 6 };

/// `rows` holds the pixels of each row behind a 0, for no filter; `extra` the chunks of colours.
Bytes png(size_t width, size_t height, int bits, ColorType type, const Bytes& rows, const Bytes& extra = "") {
  Bytes packed(compressBound(rows.size()), 0);
  // Goes in as the room there is and comes back as the bytes used, to which the buffer is then
  // cut.
  uLongf length = packed.size();
  compress(reinterpret_cast<Bytef*>(packed.data()), &length, reinterpret_cast<const Bytef*>(rows.data()), rows.size());
  packed.resize(length);
  return "\x89PNG\r\n\x1a\n" +
         chunk("IHDR", bigEndian(width) + bigEndian(height) + Bytes{char(bits), char(type), 0, 0, 0}) + extra +
         chunk("IDAT", packed) + chunk("IEND", "");
}

Bytes jpeg(int width, int height) {
  Bytes file(100'000, 0);
  SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
  SDL_RWops* const out = SDL_RWFromMem(file.data(), int(file.size()));
  IMG_SaveJPG_RW(surface, out, false, 50);
  // The position tells how much was written. It can be asked because saving was told not to close
  // the stream.
  file.resize(size_t(SDL_RWtell(out)));
  SDL_RWclose(out);
  SDL_FreeSurface(surface);
  return file;
}

/// So that damage gets past the sums that guard each chunk.
Bytes withRightSums(Bytes file) {
  // Starts behind the signature of 8 bytes. Length, kind and sum take 12, so less than that at the
  // end is no chunk and is left alone.
  for (size_t at = 8; at + 12 <= file.size();) {
    size_t length = 0;
    // Without the cast, a byte above 127 could count as negative and fill the upper bits.
    for (size_t i = 0; i < 4; ++i) length = length << 8 | uint8_t(file[at + i]);
    // A damaged length may point past the end; the rest then stays as it is. The loop's condition
    // keeps the subtraction from going below zero.
    if (length > file.size() - at - 12) break;
    file.replace(at, length + 12, chunk(file.substr(at + 4, 4), file.substr(at + 8, length)));
    at += length + 12;
  }
  return file;
}

// Null stands for a file that was refused.
RefPtr<Image> decoded(const Bytes& file) {
  auto image = make<Image>();
  return image->initWithBytes(file.data(), file.size()) ? image : nullptr;
}
}  // namespace

TEST(Images, KeepTheBytesOfEveryKindOfPicture) {
  using Pixels = std::vector<int>;
  // Each picture is a single row, and four bytes a pixel are expected whatever the file holds. Of
  // 16 bits the upper byte remains, so 1, 99 becomes 1. In the table of equal colours only entry 0
  // is see-through, so alpha must follow the index and not the colour. With 4 bits, the byte 0x10
  // holds the indices 1 and 0.
  const struct {
    const char* name;
    Bytes file;
    Pixels pixels;
    bool hasAlpha;
  } cases[] = {
      {"colour of what can't be seen",
       png(2, 1, 8, Rgba, {0, 1, 2, 3, 0, 9, 8, 7, 100}),
       {1, 2, 3, 0, 9, 8, 7, 100},
       true},
      {"colour", png(2, 1, 8, Rgb, {0, 1, 2, 3, 0, 0, 1}), {1, 2, 3, 255, 0, 0, 1, 255}, false},
      {"grey", png(2, 1, 8, Gray, {0, 0, 77}), {0, 0, 0, 255, 77, 77, 77, 255}, false},
      {"grey with alpha", png(2, 1, 8, GrayAlpha, {0, 5, 0, 6, 77}), {5, 5, 5, 0, 6, 6, 6, 77}, true},
      {"colour of 16 bits", png(1, 1, 16, Rgb, {0, 1, 99, 2, 99, 3, 99}), {1, 2, 3, 255}, false},
      {"one see-through colour",
       png(2, 1, 8, Rgb, {0, 1, 2, 3, 1, 2, 4}, chunk("tRNS", {0, 1, 0, 2, 0, 3})),
       {1, 2, 3, 0, 1, 2, 4, 255},
       true},
      {"table",
       png(2, 1, 8, Indexed, {0, 1, 0}, chunk("PLTE", {1, 2, 3, 4, 5, 6})),
       {4, 5, 6, 255, 1, 2, 3, 255},
       false},
      {"table of equal colours, one see-through",
       png(3, 1, 8, Indexed, {0, 0, 1, 2}, chunk("PLTE", {1, 2, 3, 1, 2, 3, 7, 7, 7}) + chunk("tRNS", {0})),
       {1, 2, 3, 0, 1, 2, 3, 255, 7, 7, 7, 255},
       true},
      {"table with alpha",
       png(2, 1, 8, Indexed, {0, 0, 1}, chunk("PLTE", {1, 2, 3, 4, 5, 6}) + chunk("tRNS", {9, 90})),
       {1, 2, 3, 9, 4, 5, 6, 90},
       true},
      {"table of 4 bits",
       png(2, 1, 4, Indexed, {0, 0x10}, chunk("PLTE", {1, 2, 3, 4, 5, 6})),
       {4, 5, 6, 255, 1, 2, 3, 255},
       false},
  };
  for (auto& [name, file, pixels, hasAlpha] : cases) {
    const auto image = decoded(file);
    ASSERT_TRUE(image) << name;
    EXPECT_EQ(Pixels(image->pixels(), image->pixels() + image->width() * 4), pixels) << name;
    EXPECT_EQ(image->hasAlpha(), hasAlpha) << name;
  }
}

TEST(Images, KnowWhichPixelsAreBlank) {
  const auto image = Image::fromPixels(2, 2, {0, 0, 0, 0, 0, 0, 0, 1, 0, 9, 0, 0, 0, 0, 0, 0});
  // Blank means that all four bytes are 0: the third pixel has alpha 0 but a colour, and does not
  // count as blank.
  EXPECT_EQ(image->blankMask(), (std::vector<bool>{true, false, false, true}));
}

TEST(Images, AreDecodedSideBySide) {
  // Each row takes 64 * 4 bytes and one more for its filter, here 0.
  const Bytes file = png(64, 64, 8, Rgba, Bytes(64 * (64 * 4 + 1), 0)), photo = jpeg(40, 30);
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([&] {
      for (int round = 0; round < 20; ++round) EXPECT_TRUE(decoded(file) && decoded(photo));
    });
  }
  for (auto& thread : threads) thread.join();
}

TEST(Images, ThatCannotBeDecodedAreMissingAndLoggedOnce) {
  const TempFolder folder;
  const Bytes good = png(64, 64, 8, Rgba, Bytes(64 * (64 * 4 + 1), 0));
  folder.write("cut.png", good.substr(0, good.size() / 2));
  // The first 33 bytes are the signature and the whole IHDR chunk, 8 + 25. Behind them comes a
  // chunk that claims far more bytes than the file has.
  folder.write("endless.png", good.substr(0, 33) + bigEndian(0x7fffffff) + "tEXt" + good.substr(33));
  folder.write("text.png", "no picture");
  // At four bytes a pixel this size would need 14,400,000,000 bytes, while the file holds no rows.
  folder.write("huge.png", png(60000, 60000, 8, Rgba, {}));
  LogLines lines;
  for (const std::string name : {"cut.png", "endless.png", "text.png", "huge.png", "absent.png"}) {
    EXPECT_EQ(Image::create(folder.path() + name), nullptr) << name;
    // Asked a second time, so that the count of 1 shows the failure is not logged again.
    EXPECT_EQ(Image::create(folder.path() + name), nullptr) << name;
    EXPECT_EQ(lines.count(name), 1) << name;
  }
}

TEST(Images, SurviveDamage) {
  Bytes rows;
  // The first byte runs through the PNG filters 0 to 4, so damage meets each of them. The 32 bytes
  // behind it serve both as 8 pixels of four bytes and as 32 indices.
  for (int y = 0; y < 16; ++y) rows += char(y % 5) + Bytes("abcdefghijklmnopqrstuvwxyz012345").substr(0, 32);
  // A full table of 256 colours gives each index an entry; just the first 99 have an alpha of
  // their own.
  const Bytes table = chunk("PLTE", Bytes(256 * 3, 'x')) + chunk("tRNS", Bytes(99, 'y'));
  for (const Bytes& good : {png(8, 16, 8, Rgba, rows), png(32, 16, 8, Indexed, rows, table), jpeg(40, 30)}) {
    // Were the picture refused even undamaged, the damage below would test nothing.
    ASSERT_TRUE(decoded(good));
    readDamaged(good, [](const Bytes& damaged) {
      decoded(damaged);
      decoded(withRightSums(damaged));
    });
  }
}
