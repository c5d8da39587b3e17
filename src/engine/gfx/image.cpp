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
};

uint32_t bigEndian(const uint8_t* bytes, int count) {
  uint32_t number = 0;
  for (int i = 0; i < count; ++i) number = number << 8 | bytes[i];
  return number;
}

std::optional<Dimensions> pngDimensions(std::span<const uint8_t> file) {
  static constexpr uint8_t magic[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};
  if (file.size() < 24 || !std::equal(std::begin(magic), std::end(magic), file.begin())) return {};
  return Dimensions{bigEndian(&file[16], 4), bigEndian(&file[20], 4)};
}

/// Walks the segments up to the one that begins the frame. The decoder fills up what is missing at the end with grey,
/// so the end mark has to be there.
std::optional<Dimensions> jpegDimensions(std::span<const uint8_t> file) {
  static constexpr uint8_t end[] = {0xff, 0xd9};
  if (file.size() < 4 || bigEndian(&file[0], 3) != 0xffd8ff) return {};
  for (size_t at = 2; at + 9 <= file.size() && file[at] == 0xff;) {
    const uint8_t kind = file[at + 1];
    if (kind == 0xff) {  // filling
      ++at;
      continue;
    }
    const bool isFrame = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
    if (isFrame) {
      if (std::search(file.begin() + at, file.end(), std::begin(end), std::end(end)) == file.end()) return {};
      return Dimensions{bigEndian(&file[at + 7], 2), bigEndian(&file[at + 5], 2)};
    }
    at += 2 + bigEndian(&file[at + 2], 2);
  }
  return {};
}

/// Decoding takes up to nine bytes a pixel. A picture may cost 64 MB, a large file 64 times its size.
bool isAffordable(Dimensions size, size_t fileLength) {
  constexpr uint64_t most = 64'000'000;
  const uint64_t cost = uint64_t(size.width) * size.height * 9;
  return size.width && size.height && size.width <= 65535 && size.height <= 65535 &&
         cost <= std::max<uint64_t>(most, fileLength * 64);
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
  image->take(width, height, std::move(rgba));
  return image;
}

bool Image::initWithBytes(const void* bytes, size_t length) {
  if (!bytes || length > size_t(INT_MAX)) return false;
  const Surface surface = plainPixels(decode({static_cast<const uint8_t*>(bytes), length}));
  if (!surface) return false;
  const size_t rowLength = size_t(surface->w) * 4;
  std::vector<uint8_t> rgba;
  rgba.reserve(rowLength * size_t(surface->h));
  for (int y = 0; y < surface->h; ++y) {
    const auto* row = static_cast<const uint8_t*>(surface->pixels) + size_t(y) * size_t(surface->pitch);
    rgba.insert(rgba.end(), row, row + rowLength);
  }
  take(surface->w, surface->h, std::move(rgba));
  return true;
}

void Image::take(int width, int height, std::vector<uint8_t> rgba) {
  width_ = width;
  height_ = height;
  pixels_ = std::move(rgba);
  hasAlpha_ = false;
  for (size_t i = 3; i < pixels_.size() && !hasAlpha_; i += 4) hasAlpha_ = pixels_[i] != 255;
}

std::vector<bool> Image::blankMask() const {
  std::vector<bool> blank(pixels_.size() / 4);
  for (size_t i = 0; i < blank.size(); ++i) {
    const uint8_t* pixel = &pixels_[i * 4];
    blank[i] = !(pixel[0] | pixel[1] | pixel[2] | pixel[3]);
  }
  return blank;
}

}  // namespace engine
