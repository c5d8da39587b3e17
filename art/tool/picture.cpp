/*
 * Stores colours as bytes and hands them out as shares from 0 to 1, lays pixels and pictures over
 * each other, and prepares and writes the result as PNG. Both forms of lay end in set, which
 * rounds to bytes, so each layer rounds anew. finish and putOnBlack change the pixels in place and
 * belong after the drawing.
 */
#include "picture.h"

#include <png.h>

#include <cstdio>

Rgb Picture::color(int x, int y) const {
  const uint8_t* p = at(x, y);
  return {p[0] / 255.f, p[1] / 255.f, p[2] / 255.f};
}

// Values are clamped but the place is not checked: x and y must lie inside.
void Picture::set(int x, int y, Rgb color, float alpha) {
  const float values[4] = {color.r, color.g, color.b, alpha};
  for (int i = 0; i < 4; ++i) at(x, y)[i] = uint8_t(std::lround(clamp01(values[i]) * 255));
}

void Picture::lay(int x, int y, Rgb over, float alpha) {
  // Callers may draw past the edges. Leaving at alpha 0 also keeps `all` above 0 for the division
  // below.
  if (x < 0 || y < 0 || x >= w || y >= h || alpha <= 0) return;
  const float under = at(x, y)[3] / 255.f * (1 - alpha), all = alpha + under;
  set(x, y, (color(x, y) * under + over * alpha) * (1 / all), all);
}

void Picture::lay(const Picture& over, int left, int top, Rgb air, float sunk) {
  for (int y = 0; y < over.h; ++y)
    for (int x = 0; x < over.w; ++x) lay(left + x, top + y, mix(over.color(x, y), air, sunk), over.at(x, y)[3] / 255.f);
}

// The rectangle must lie wholly inside the picture, as rows are copied unchecked.
Picture Picture::part(int left, int top, int width, int height) const {
  Picture out(width, height);
  for (int y = 0; y < height; ++y) std::copy_n(at(left, top + y), size_t(width) * 4, out.at(0, y));
  return out;
}

void Picture::finish(bool world) {
  std::vector<uint8_t> known(size_t(w) * h);
  for (size_t i = 0; i < known.size(); ++i) known[i] = rgba[i * 4 + 3] > 8;
  for (int round = 0; round < 3; ++round) {
    // Each round spreads colour by one pixel. Marking new pixels in a copy keeps them from feeding
    // others in the same round, which would smear colour along the scan.
    std::vector<uint8_t> next = known;
    for (int y = 0; y < h; ++y)
      for (int x = 0; x < w; ++x) {
        if (known[size_t(y) * w + x]) continue;
        int sum[3] = {}, count = 0;
        for (int v = std::max(0, y - 1); v <= std::min(h - 1, y + 1); ++v)
          for (int u = std::max(0, x - 1); u <= std::min(w - 1, x + 1); ++u)
            if (known[size_t(v) * w + u]) {
              ++count;
              for (int i = 0; i < 3; ++i) sum[i] += at(u, v)[i];
            }
        if (!count) continue;
        for (int i = 0; i < 3; ++i) at(x, y)[i] = uint8_t(sum[i] / count);
        next[size_t(y) * w + x] = 1;
      }
    known.swap(next);
  }
  for (size_t i = 0; i < known.size(); ++i) {
    uint8_t* p = &rgba[i * 4];
    // Black becomes 29, 22, 19. Alpha stays as it is throughout.
    if ((known[i] || world) && std::max({p[0], p[1], p[2]}) < 29) {
      p[0] = 29;
      p[1] = std::max<uint8_t>(p[1], 22);
      p[2] = std::max<uint8_t>(p[2], 19);
    }
  }
}

void Picture::putOnBlack() {
  for (size_t i = 0; i < rgba.size(); i += 4) {
    // Colour must be scaled before alpha is overwritten: 200 at alpha 128 becomes 100.
    for (int k = 0; k < 3; ++k) rgba[i + k] = uint8_t(rgba[i + k] * rgba[i + 3] / 255);
    rgba[i + 3] = 255;
  }
}

bool Picture::write(const std::filesystem::path& file) const {
  std::error_code error;
  // An error here is not looked at, since writing into a missing folder fails below.
  std::filesystem::create_directories(file.parent_path(), error);
  const std::filesystem::path fresh = file.string() + ".new";  // whoever reads meanwhile sees the old one, whole
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = png_uint_32(w), image.height = png_uint_32(h);
  image.format = PNG_FORMAT_RGBA;
  if (!png_image_write_to_file(&image, fresh.c_str(), 0, rgba.data(), 0, nullptr)) return false;
  std::filesystem::rename(fresh, file, error);
  return !error;
}
