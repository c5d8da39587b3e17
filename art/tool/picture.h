// A picture with straight alpha, and what every picture goes through before it is written.
#pragma once
#include <png.h>
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <string>
#include <vector>

struct Rgb {
  float r = 0, g = 0, b = 0;
};
inline Rgb operator*(Rgb c, float k) { return {c.r * k, c.g * k, c.b * k}; }
inline Rgb operator+(Rgb a, Rgb b) { return {a.r + b.r, a.g + b.g, a.b + b.b}; }
inline Rgb mix(Rgb a, Rgb b, float t) { return a * (1 - t) + b * t; }
inline float clamp01(float v) { return std::clamp(v, 0.f, 1.f); }
inline float smooth(float from, float to, float v) {
  v = clamp01((v - from) / (to - from));
  return v * v * (3 - 2 * v);
}

struct Picture {
  int w = 0, h = 0;
  std::vector<uint8_t> rgba;
  Picture() = default;
  Picture(int w, int h) : w(w), h(h), rgba(size_t(w) * h * 4) {}
  uint8_t* at(int x, int y) { return &rgba[(size_t(y) * w + x) * 4]; }
  const uint8_t* at(int x, int y) const { return &rgba[(size_t(y) * w + x) * 4]; }
  void set(int x, int y, Rgb c, float a) {
    float v[4] = {c.r, c.g, c.b, a};
    for (int i = 0; i < 4; ++i) at(x, y)[i] = uint8_t(std::lround(clamp01(v[i]) * 255));
  }

  // Transparent pixels take the colour of their neighbours, so that no dark rim shows when the picture is enlarged.
  // Pictures of the world go through programs that take black for empty and near-black for shadow: there every pixel
  // keeps away from both, also the invisible ones. Elsewhere what is far from the shape stays 0, so it takes no
  // touches.
  void finish(bool world) {
    std::vector<uint8_t> known(size_t(w) * h);
    for (size_t i = 0; i < known.size(); ++i) known[i] = rgba[i * 4 + 3] > 8;
    for (int round = 0; round < 3; ++round) {
      std::vector<uint8_t> next = known;
      for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x) {
          if (known[size_t(y) * w + x]) continue;
          int sum[3] = {}, n = 0;
          for (int v = std::max(0, y - 1); v <= std::min(h - 1, y + 1); ++v)
            for (int u = std::max(0, x - 1); u <= std::min(w - 1, x + 1); ++u)
              if (known[size_t(v) * w + u]) {
                ++n;
                for (int i = 0; i < 3; ++i) sum[i] += at(u, v)[i];
              }
          if (!n) continue;
          for (int i = 0; i < 3; ++i) at(x, y)[i] = uint8_t(sum[i] / n);
          next[size_t(y) * w + x] = 1;
        }
      known.swap(next);
    }
    for (size_t i = 0; i < known.size(); ++i) {
      uint8_t* p = &rgba[i * 4];
      if ((known[i] || world) && std::max({p[0], p[1], p[2]}) < 29) {
        p[0] = 29;
        p[1] = std::max<uint8_t>(p[1], 22);
        p[2] = std::max<uint8_t>(p[2], 19);
      }
    }
  }

  void putOnBlack() {
    for (size_t i = 0; i < rgba.size(); i += 4) {
      for (int k = 0; k < 3; ++k) rgba[i + k] = uint8_t(rgba[i + k] * rgba[i + 3] / 255);
      rgba[i + 3] = 255;
    }
  }

  bool write(const std::string& file) const {
    std::filesystem::path folder = std::filesystem::path(file).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder);
    std::string fresh = file + ".new";
    FILE* out = fopen(fresh.c_str(), "wb");
    if (!out) return false;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    png_init_io(png, out);
    png_set_compression_level(png, 6);
    png_set_IHDR(png, info, w, h, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    for (int y = 0; y < h; ++y) png_write_row(png, const_cast<png_bytep>(at(0, y)));
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
    return fclose(out) == 0 && rename(fresh.c_str(), file.c_str()) == 0;
  }

  static Picture read(const std::string& file) {
    Picture p;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return p;
    image.format = PNG_FORMAT_RGBA;
    p = Picture(image.width, image.height);
    png_image_finish_read(&image, nullptr, p.rgba.data(), 0, nullptr);
    return p;
  }

  void lay(const Picture& over) {  // blends a picture of the same size over this one, where this one is solid
    for (size_t i = 0; i < rgba.size(); i += 4)
      for (int k = 0; k < 3; ++k)
        rgba[i + k] = uint8_t((rgba[i + k] * (255 - over.rgba[i + 3]) + over.rgba[i + k] * over.rgba[i + 3]) / 255);
  }
};
