// Ground that joins: each kind is one picture that repeats without a seam, cut into the tiles of the map.
#pragma once
#include <functional>
#include <random>
#include "words.h"

struct Noise {  // smooth and periodic: noise(x, y, cells across, cells down) over one period of 1 x 1
  unsigned seed = 1;
  float at(int x, int y) const {
    unsigned h = unsigned(x) * 374761393u + unsigned(y) * 668265263u + seed * 2246822519u;
    h = (h ^ h >> 13) * 1274126177u;
    return float((h ^ h >> 16) & 0xffff) / 65535;
  }
  float operator()(float x, float y, int nx, int ny) const {
    x = (x - std::floor(x)) * nx;
    y = (y - std::floor(y)) * ny;
    int i = int(x), j = int(y);
    float u = x - i, v = y - j;
    u = u * u * (3 - 2 * u);
    v = v * v * (3 - 2 * v);
    auto p = [&](int a, int b) { return at(a % nx, b % ny); };
    return (p(i, j) * (1 - u) + p(i + 1, j) * u) * (1 - v) + (p(i, j + 1) * (1 - u) + p(i + 1, j + 1) * u) * v;
  }
  float many(float x, float y, int nx, int ny, int octaves = 4) const {
    float sum = 0, weight = 0, k = 1;
    for (int i = 0; i < octaves; ++i, k *= 0.5f, nx *= 2, ny *= 2) {
      sum += k * (*this)(x + i * 0.37f, y + i * 0.21f, nx, ny);
      weight += k;
    }
    return sum / weight;
  }
};

struct Ground {
  int w, h;
  std::vector<Rgb> c;
  std::minstd_rand random{11};
  Ground(int w, int h) : w(w), h(h), c(size_t(w) * h) {}
  Rgb& at(int x, int y) { return c[size_t((y % h + h) % h) * w + (x % w + w) % w]; }
  float chance(float a, float b) { return a + (b - a) * float(random() % 10007) / 10006; }
  void each(const std::function<Rgb(float, float)>& f) {
    for (int y = 0; y < h; ++y)
      for (int x = 0; x < w; ++x) at(x, y) = f(float(x) / w, float(y) / h);
  }
  void dab(float x, float y, float rx, float ry, Rgb color, float a) {  // soft at its rim
    for (int j = int(y - ry - 1); j <= int(y + ry + 1); ++j)
      for (int i = int(x - rx - 1); i <= int(x + rx + 1); ++i) {
        float d = std::hypot((i - x) / rx, (j - y) / ry), k = a * (1 - smooth(0.6f, 1.25f, d));
        if (k > 0) at(i, j) = mix(at(i, j), color, k);
      }
  }
  void blade(float x, float y, float dx, float len, Rgb color, float a) {
    for (float t = 0; t <= 1; t += 0.5f / len) {
      Rgb& p = at(int(std::lround(x + dx * t * t)), int(std::lround(y - len * t)));
      p = mix(p, color, a * (0.5f + t * 0.5f));
    }
  }
};

inline Ground paintGround(const std::string& kind, const Words& words, int w, int h) {
  Ground g(w, h);
  Noise n{unsigned(kind.size())};
  const int ax = std::max(1, w / 96), ay = std::max(1, h / 64);
  Rgb base = words.color(kind), light = words.color(kind + ".light"), dark = words.color(kind + ".dark");
  if (kind == "grass") {
    g.each([&](float x, float y) {
      float a = n.many(x, y, ax, ay), b = n.many(x + .5f, y, ax * 3, ay * 3, 3);
      return mix(mix(base, dark, smooth(0.45f, 0.75f, a) * 0.55f), light, smooth(0.5f, 0.8f, b) * 0.5f);
    });
    for (int i = 0; i < w * h / 46; ++i) {
      float x = g.chance(0, w), y = g.chance(0, h), lean = g.chance(-1.6f, 1.6f);
      bool high = n.many(x / w, y / h, ax * 2, ay * 2, 2) > 0.5f;
      for (int k = high ? 3 : 1; k--;)
        g.blade(x + k * 1.6f, y, lean + k - 1, g.chance(2, high ? 5 : 3), g.random() % 3 ? light : dark, 0.5f);
    }
    for (int i = 0; i < w * h / 5200; ++i) {  // a few flowers, in groups
      float x = g.chance(0, w), y = g.chance(0, h);
      Rgb petal = words.color(g.random() % 3 ? "flower" : "flower.dark");
      for (int k = 0; k < 4; ++k) {
        float u = x + g.chance(-7, 7), v = y + g.chance(-5, 5);
        g.blade(u, v + 2, 0, 2, dark, 0.7f);
        g.dab(u, v, 0.9f, 0.8f, petal, 0.9f);
      }
    }
  } else if (kind == "earth") {
    g.each([&](float x, float y) {
      float a = n.many(x, y, ax * 2, ay * 2), b = n.many(x, y + .3f, ax * 6, ay * 12, 2);
      return mix(mix(base, dark, smooth(0.45f, 0.8f, a) * 0.6f), light, smooth(0.55f, 0.8f, b) * 0.55f);
    });
    for (int i = 0; i < w * h / 190; ++i) {
      float x = g.chance(0, w), y = g.chance(0, h), r = g.chance(0.7f, 2.1f);
      g.dab(x + 0.8f, y + 0.7f, r * 1.3f, r, dark, 0.6f);
      g.dab(x, y, r * 1.2f, r * 0.85f, mix(light, words.color("stone"), g.chance(0, 0.8f)), 0.85f);
    }
  } else {  // worn slabs: every cell of a grid holds one, and each corner of the grid wanders
    const int nx = std::max(2, w / 24),
              ny = std::max(2, h / 16);  // even, so that every second row can shift by half a slab
    g.each([&](float x, float y) {
      float v = y * ny + (n(x, y, ax * 6, ay * 6) - 0.5f) * 0.12f;
      int row = int(std::floor(v));
      v -= row;
      row = (row % ny + ny) % ny;
      float u = x * nx + (row & 1) * 0.5f + (n(x + .5f, y, ax * 6, ay * 6) - 0.5f) * 0.1f;
      int slab = int(std::floor(u));
      u -= slab;
      slab = (slab % nx + nx) % nx;
      bool wide = n.at((slab / 2 * 2) % nx, row + 31) > 0.6f;
      if (wide) {
        u = (u + (slab & 1)) / 2;
        slab = slab / 2 * 2;
      }  // two slabs in one
      float across = wide ? 48.f : 24.f, left = u * across, right = (1 - u) * across, top = v * 16, low = (1 - v) * 16;
      float odd = n.at(slab, row + 9), worn = n.many(x, y, ax * 5, ay * 5, 3),
            joint = std::min(std::min(left, right), std::min(top, low));
      Rgb c = mix(mix(base, light, odd * 0.55f), dark, smooth(0.48f, 0.75f, worn) * 0.45f);
      Rgb gap =
          mix(mix(base, dark, 0.7f), words.color("grass.dark"), smooth(0.5f, 0.7f, n.many(x, y, ax, ay, 2)) * 0.6f);
      if (std::min(left, top) < 1.9f)
        c = mix(c, light, 0.35f);
      else if (std::min(right, low) < 1.9f)
        c = mix(c, dark, 0.3f);
      return mix(gap, c, smooth(0.3f, 1.1f, joint));
    });
  }
  return g;
}

// The part of a ground that covers a cell whose corners are marked in `mask` (1 top left, 2 top right, 4 bottom left,
// 8 bottom right), for the cell that lies i cells right and j down in the repeating picture.
inline Picture groundEdge(Ground& g, int mask, int i, int j, int cellW, int cellH, float rough) {
  Picture p(cellW, cellH);
  Noise n{5};
  const int ax = g.w / cellW, ay = g.h / cellH;
  auto field = [&](int x, int y) {
    float u = (x + .5f) / cellW, v = (y + .5f) / cellH;
    float f =
        ((mask & 1) * (1 - u) + (mask >> 1 & 1) * u) * (1 - v) + ((mask >> 2 & 1) * (1 - u) + (mask >> 3 & 1) * u) * v;
    float wx = float(i * cellW + x) / g.w, wy = float(j * cellH + y) / g.h;
    return f + (n.many(wx, wy, ax * 4, ay * 3, 3) - 0.5f) * rough;
  };
  for (int y = 0; y < cellH; ++y)
    for (int x = 0; x < cellW; ++x) {
      float f = field(x, y), a = smooth(0.44f, 0.52f, f);
      Rgb c = g.at(i * cellW + x, j * cellH + y);
      p.set(x, y, mix(c * 0.72f, c, smooth(0.5f, 0.64f, f)), a);
    }
  return p;
}

// A chart of a map: letters stand for land, spread over the picture with wandering borders, in ink and washes on paper.
inline Picture drawChart(const std::vector<Line>& lines, const Words& words, int w, int h) {
  std::vector<std::string> rows;
  Noise n{4};
  Picture p(w, h);
  for (auto& l : lines) rows.push_back(l[0]);
  auto at = [&](float x, float y) {
    float u = x / w * rows[0].size() + (n.many(x / w, y / h, 12, 12, 3) - .5f) * 1.5f,
          v = y / h * rows.size() + (n.many(y / h, x / w, 12, 12, 3) - .5f) * 1.5f;
    auto& row = rows[std::clamp(int(v), 0, int(rows.size()) - 1)];
    return row[std::clamp(int(u), 0, int(row.size()) - 1)];
  };
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x) {
      char k = at(x, y);
      Rgb c = words.color("chart." + std::string(k == '.'   ? "grass"
                                                 : k == ':' ? "road"
                                                 : k == '#' ? "wall"
                                                 : k == '~' ? "water"
                                                 : k == '^' ? "hill"
                                                            : "house"));
      float wash = n.many(float(x) / w, float(y) / h, 7, 7);
      c = c * (0.88f + 0.22f * wash);
      if (k == '^' && (x + y / 2) % 6 < 2 && n.at(x / 6, y / 5) > 0.35f) c = c * 0.78f;
      if (at(x + 1, y) != k || at(x, y + 1) != k) c = c * 0.72f;
      p.set(x, y, c, 1);
    }
  return p;
}
