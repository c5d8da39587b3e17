// A picture with straight alpha, and what every picture goes through before it is written.
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <filesystem>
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
  Rgb color(int x, int y) const;
  void set(int x, int y, Rgb color, float alpha);

  void lay(int x, int y, Rgb color, float alpha);  // one pixel over what is there
  void lay(const Picture& over, int left, int top, Rgb air = {},
           float sunk = 0);  // sunk: how far it fades into the air
  Picture part(int left, int top, int width, int height) const;

  // Transparent pixels take the colour of their neighbours, so that no dark rim shows when the picture is enlarged.
  // Pictures of the world go through programs that take black for empty and near-black for shadow: there every pixel
  // keeps away from both, also the invisible ones. Elsewhere what is far from the shape stays 0, so it takes no
  // touches.
  void finish(bool world);
  void putOnBlack();  // for light, which is added to the world: black adds nothing

  bool write(const std::filesystem::path& file) const;
};
