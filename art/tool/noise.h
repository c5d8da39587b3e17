// Smooth and periodic: noise(x, y, cells across, cells down) repeats after 1 x 1.
#pragma once
#include <cmath>

struct Noise {
  unsigned seed = 1;

  // Hashes a grid point to a value from 0 to 1, both included; unsigned arithmetic lets negative
  // places wrap.
  float at(int x, int y) const {
    unsigned h = unsigned(x) * 374761393u + unsigned(y) * 668265263u + seed * 2246822519u;
    h = (h ^ h >> 13) * 1274126177u;
    return float((h ^ h >> 16) & 0xffff) / 65535;
  }
  float operator()(float x, float y, int across, int down) const {
    x = (x - std::floor(x)) * across;
    y = (y - std::floor(y)) * down;
    const int i = int(x), j = int(y);
    const auto eased = [](float t) { return t * t * (3 - 2 * t); };
    const float u = eased(x - i), v = eased(y - j);
    // The remainder makes the corner after the last cell the first one again, which closes the
    // seam.
    const auto corner = [&](int a, int b) { return at(a % across, b % down); };
    return std::lerp(std::lerp(corner(i, j), corner(i + 1, j), u), std::lerp(corner(i, j + 1), corner(i + 1, j + 1), u),
                     v);
  }
  // Each octave doubles the cells and halves the weight. Counts stay whole, so the sum still
  // repeats, and dividing by the weights, 1.875 for four octaves, keeps it within 0 to 1.
  float many(float x, float y, int across, int down, int octaves = 4) const {
    float sum = 0, weight = 0, k = 1;
    for (int i = 0; i < octaves; ++i, k *= 0.5f, across *= 2, down *= 2) {
      sum += k * (*this)(x + i * 0.37f, y + i * 0.21f, across, down);
      weight += k;
    }
    return sum / weight;
  }
};
