/*
 * Turns PNG and JPEG files into RGBA pixels in memory. The size and the completeness of a file are
 * read from its own bytes first, so that a broken or far too large one is turned away before
 * SDL_image allocates anything for it. What passes is decoded, brought to RGBA and handed to
 * `take`, the one place where an image gets its pixels and learns whether it has alpha. Bytes that
 * the caller has decoded already skip the checks of the file and go to `take` directly.
 */
#include "engine/gfx/image.h"

#include <SDL_image.h>

#include <algorithm>
#include <climits>
#include <memory>
#include <optional>
#include <span>

#include "engine/base/log.h"
#include "engine/io/files.h"

namespace engine {
namespace {
struct Dimensions {
  uint32_t width = 0, height = 0;
  uint32_t cost = 9;  // the most bytes for each pixel while decoding
};

uint32_t bigEndian(const uint8_t* bytes, int count) {
  uint32_t number = 0;
  for (int i = 0; i < count; ++i) number = number << 8 | bytes[i];
  return number;
}

/// The decoder reads on behind the end, for minutes if a chunk says so: all have to be there.
bool hasAllChunks(std::span<const uint8_t> file) {
  static constexpr char last[] = {'I', 'E', 'N', 'D'};
  // These 12 bytes surround the data of a chunk, so the loop can subtract them from what is left
  // without falling below zero. A length that passes the test below also cannot make `at`
  // overflow.
  constexpr size_t frame = 12;  // length, kind and sum
  for (size_t at = 8; at + frame <= file.size();) {
    const size_t length = bigEndian(&file[at], 4);
    if (length > file.size() - at - frame) return false;
    if (std::equal(std::begin(last), std::end(last), &file[at + 4])) return true;
    at += length + frame;
  }
  return false;
}

std::optional<Dimensions> pngDimensions(std::span<const uint8_t> file) {
  static constexpr uint8_t magic[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};
  // 33 bytes are the signature (8) and the whole first chunk (12 + 13), so the fixed places read
  // below exist.
  if (file.size() < 33 || !std::equal(std::begin(magic), std::end(magic), file.begin())) return {};
  if (!hasAllChunks(file)) return {};
  const bool isPlain = file[24] == 8 && file[25] == 6;  // already as we want it
  // Other kinds count as 8 bytes for each pixel, which is what four channels of 16 bits take.
  return Dimensions{bigEndian(&file[16], 4), bigEndian(&file[20], 4), isPlain ? 4u : 8u};
}

/// Walks the segments up to the one that begins the frame. The decoder fills up what is missing at the end with grey,
/// so the end mark has to be there.
std::optional<Dimensions> jpegDimensions(std::span<const uint8_t> file) {
  static constexpr uint8_t end[] = {0xff, 0xd9};
  if (file.size() < 4 || bigEndian(&file[0], 3) != 0xffd8ff) return {};
  // The frame's size ends at `at + 8`, hence the 9 bytes that must be left.
  for (size_t at = 2; at + 9 <= file.size() && file[at] == 0xff;) {
    const uint8_t kind = file[at + 1];
    if (kind == 0xff) {  // filling
      ++at;
      continue;
    }
    // These three kinds lie in the range of the frames but carry tables or are reserved.
    const bool isFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
    if (isFrame) {
      if (std::search(file.begin() + at, file.end(), std::begin(end), std::end(end)) == file.end()) return {};
      // JPEG stores the height in front of the width.
      return Dimensions{bigEndian(&file[at + 7], 2), bigEndian(&file[at + 5], 2)};
    }
    // The length counts its own two bytes but not the marker's two. Even a length of 0 moves on,
    // so the loop ends.
    at += 2 + bigEndian(&file[at + 2], 2);
  }
  return {};
}

/// A picture may cost 64 MB, a large file 64 times its size.
bool isAffordable(Dimensions size, size_t fileLength) {
  constexpr uint64_t most = 64'000'000;
  // The product is made in 64 bits, as 65535 x 65535 x 9 would not fit in 32. A plain PNG of 4000
  // x 4000 costs exactly 64,000,000 and passes; at 8 bytes a pixel it needs a file of 2,000,000
  // bytes.
  return size.width && size.height && size.width <= 65535 && size.height <= 65535 &&
         uint64_t(size.width) * size.height * size.cost <= std::max<uint64_t>(most, fileLength * 64);
}

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

Surface decode(std::span<const uint8_t> file) {
  const auto png = pngDimensions(file), jpeg = png ? std::nullopt : jpegDimensions(file);
  const auto size = png ? png : jpeg;
  if (!size || !isAffordable(*size, file.size())) return nullptr;
  static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);  // once, before threads share the library
  if (!ready) return nullptr;
  SDL_RWops* source = SDL_RWFromConstMem(file.data(), int(file.size()));
  if (!source) return nullptr;
  Surface decoded(png ? IMG_LoadPNG_RW(source) : IMG_LoadJPG_RW(source));
  // The loaders leave the source open, so it is closed here whether or not they succeeded.
  SDL_RWclose(source);
  return decoded;
}

/// To RGBA, without mixing anything in.
Surface plainPixels(Surface surface) {
  if (!surface || surface->format->format == SDL_PIXELFORMAT_RGBA32) return surface;
  SDL_SetSurfaceBlendMode(surface.get(), SDL_BLENDMODE_NONE);
  return Surface(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
}
}  // namespace

RefPtr<Image> Image::create(Str file) {
  if (file.empty()) return nullptr;
  const Data bytes = Files::read(file);
  auto image = make<Image>();
  if (!bytes.empty() && image->initWithBytes(bytes.data(), bytes.size())) return image;
  logMissing("picture", file);
  return nullptr;
}

RefPtr<Image> Image::fromPixels(int width, int height, std::vector<uint8_t> rgba) {
  if (width <= 0 || height <= 0 || rgba.size() != size_t(width) * size_t(height) * 4) return nullptr;
  auto image = make<Image>();
  const auto held = std::make_shared<const std::vector<uint8_t>>(std::move(rgba));
  // The pointer shares ownership of the vector but points at its bytes, so the vector lives as
  // long as the pixels are in use.
  image->take(width, height, {held, held->data()});
  return image;
}

bool Image::initWithBytes(const void* bytes, size_t length) {
  // SDL takes the length as an int.
  if (!bytes || length > size_t(INT_MAX)) return false;
  const std::shared_ptr<SDL_Surface> surface = plainPixels(decode({static_cast<const uint8_t*>(bytes), length}));
  // Readers of `pixels()` step by width * 4, so rows with padding cannot be taken over.
  if (!surface || surface->pitch != surface->w * 4) return false;
  take(surface->w, surface->h, {surface, static_cast<const uint8_t*>(surface->pixels)});
  return true;
}

void Image::take(int width, int height, Pixels rgba) {
  width_ = width;
  height_ = height;
  pixels_ = std::move(rgba);
  const std::span all(reinterpret_cast<const Color4B*>(pixels()), size_t(width) * size_t(height));
  hasAlpha_ = std::ranges::any_of(all, [](Color4B pixel) { return pixel.a != 255; });
}

std::vector<bool> Image::blankMask() const {
  std::vector<bool> blank(size_t(width_) * size_t(height_));
  for (size_t i = 0; i < blank.size(); ++i) {
    const uint8_t* pixel = pixels() + i * 4;
    // A transparent pixel that still has colour, such as 255, 255, 255, 0, is not blank.
    blank[i] = !(pixel[0] | pixel[1] | pixel[2] | pixel[3]);
  }
  return blank;
}

}  // namespace engine
