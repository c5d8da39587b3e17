// Everything that stands in the world is built from a few solid shapes; view.h shows them.
#pragma once
#include <array>
#include <random>
#include "picture.h"

struct V {
  float x = 0, y = 0, z = 0;
};
inline V operator+(V a, V b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
inline V operator-(V a, V b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
inline V operator*(V a, float k) { return {a.x * k, a.y * k, a.z * k}; }
inline float dot(V a, V b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline V cross(V a, V b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float length(V a) { return std::sqrt(dot(a, a)); }
inline V unit(V a) {
  float l = length(a);
  return l > 1e-6f ? a * (1 / l) : V{0, 0, 1};
}

constexpr float degree = 3.14159265f / 180;

// Three axes and an origin: where a shape or a joint stands. x is right, y towards the viewer (south), z up.
struct Place {
  V x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, o;
  V way(V d) const { return x * d.x + y * d.y + z * d.z; }
  V point(V p) const { return o + way(p); }
  Place moved(V by) const {
    Place p = *this;
    p.o = point(by);
    return p;
  }
  Place scaled(float k) const { return {x * k, y * k, z * k, o}; }
  Place turned(V angles) const {  // degrees about x, then y, then z
    float a = angles.x * degree, b = angles.y * degree, c = angles.z * degree;
    auto turn = [&](V v) {
      v = {v.x, v.y * std::cos(a) - v.z * std::sin(a), v.y * std::sin(a) + v.z * std::cos(a)};
      v = {v.x * std::cos(b) + v.z * std::sin(b), v.y, -v.x * std::sin(b) + v.z * std::cos(b)};
      return V{v.x * std::cos(c) - v.y * std::sin(c), v.x * std::sin(c) + v.y * std::cos(c), v.z};
    };
    return {way(turn({1, 0, 0})), way(turn({0, 1, 0})), way(turn({0, 0, 1})), o};
  }
};

struct Paint {
  Rgb color;
  char pattern = 0;
  float shine = 0, glow = 0, ink = 1;
  bool mask = false;
};

struct Solids {
  struct Corner {
    V p, n;
  };
  struct Face {
    int a, b, c, paint;
  };
  std::vector<Corner> corners;
  std::vector<Face> faces;
  std::vector<Paint> paints;
  Place place;
  std::minstd_rand random{7};
  float chance(float from, float to) { return from + (to - from) * float(random() % 10007) / 10006; }

  int paint(const Paint& p) {
    paints.push_back(p);
    return int(paints.size()) - 1;
  }
  int corner(V p, V n) {
    corners.push_back({place.point(p), unit(place.way(n))});
    return int(corners.size()) - 1;
  }
  void quad(int a, int b, int c, int d, int paint) {
    faces.push_back({a, b, c, paint});
    faces.push_back({a, c, d, paint});
  }
  void flat(const std::vector<V>& p, int paint) {  // one even face; the corners run either way
    V n = cross(p[1] - p[0], p[2] - p[0]);
    std::vector<int> c;
    for (V v : p) c.push_back(corner(v, n));
    for (size_t i = 2; i < c.size(); ++i) faces.push_back({c[0], c[i - 1], c[i], paint});
  }
  // A skin over rows x columns of points; normals come from the neighbours.
  template <class F>
  void skin(int rows, int columns, bool closed, int paint, F point) {
    std::vector<V> p;
    for (int r = 0; r <= rows; ++r)
      for (int c = 0; c <= columns; ++c) p.push_back(point(float(r) / rows, float(c) / columns));
    auto at = [&](int r, int c) {
      if (closed) c = (c + columns) % columns;
      return p[std::clamp(r, 0, rows) * (columns + 1) + std::clamp(c, 0, columns)];
    };
    int first = int(corners.size());
    for (int r = 0; r <= rows; ++r)
      for (int c = 0; c <= columns; ++c)
        corner(at(r, c), cross(at(r, c + 1) - at(r, c - 1), at(r + 1, c) - at(r - 1, c)));
    for (int r = 0; r < rows; ++r)
      for (int c = 0; c < columns; ++c) {
        int i = first + r * (columns + 1) + c;
        quad(i, i + 1, i + columns + 2, i + columns + 1, paint);
      }
  }

  void ball(V c, V r, int paint) {
    int first = int(corners.size());
    const int rings = 10, parts = 16;
    for (int i = 0; i <= rings; ++i)
      for (int j = 0; j <= parts; ++j) {
        float a = i * 180.f / rings * degree, b = j * 360.f / parts * degree;
        V u{std::sin(a) * std::cos(b), std::sin(a) * std::sin(b), std::cos(a)};
        corner(c + V{u.x * r.x, u.y * r.y, u.z * r.z}, {u.x / r.x, u.y / r.y, u.z / r.z});
      }
    for (int i = 0; i < rings; ++i)
      for (int j = 0; j < parts; ++j) {
        int k = first + i * (parts + 1) + j;
        quad(k, k + 1, k + parts + 2, k + parts + 1, paint);
      }
  }
  void limb(V a, float ra, V b, float rb, int paint) {  // a rod with round ends
    V axis = unit(b - a), side = unit(cross(axis, std::abs(axis.z) < 0.9f ? V{0, 0, 1} : V{1, 0, 0})),
      other = cross(axis, side);
    std::vector<std::array<float, 3>> ring;  // along the axis, radius, slope of the normal
    float far = length(b - a);
    for (int i = 0; i <= 4; ++i) {
      float t = (i - 4) * 22.5f * degree;
      ring.push_back({ra * std::sin(t), ra * std::cos(t), std::sin(t)});
    }
    for (int i = 0; i <= 4; ++i) {
      float t = i * 22.5f * degree;
      ring.push_back({far + rb * std::sin(t), rb * std::cos(t), std::sin(t)});
    }
    int first = int(corners.size());
    const int parts = 12;
    for (auto [along, radius, slope] : ring)
      for (int j = 0; j <= parts; ++j) {
        V out = side * std::cos(j * 360.f / parts * degree) + other * std::sin(j * 360.f / parts * degree);
        corner(a + axis * along + out * radius, out * std::sqrt(std::max(0.f, 1 - slope * slope)) + axis * slope);
      }
    for (size_t i = 0; i + 1 < ring.size(); ++i)
      for (int j = 0; j < parts; ++j) {
        int k = first + int(i) * (parts + 1) + j;
        quad(k, k + 1, k + parts + 2, k + parts + 1, paint);
      }
  }
  // radius and height in turn, from below; sides flattens it from front to back
  void lathe(V c, const std::vector<float>& rh, float depth, int paint) {
    int n = int(rh.size() / 2);
    float wide = 0;
    for (int i = 0; i < n; ++i) wide = std::max(wide, rh[i * 2]);
    skin((n - 1) * 3, std::clamp(int(wide), 20, 90), true, paint, [&](float t, float u) {
      float at = t * (n - 1);
      int i = std::min(int(at), n - 2);
      float f = at - i;
      float r = rh[i * 2] * (1 - f) + rh[i * 2 + 2] * f, h = rh[i * 2 + 1] * (1 - f) + rh[i * 2 + 3] * f;
      return c + V{r * std::cos(u * 360 * degree), r * depth * std::sin(u * 360 * degree), h};
    });
  }
  void box(V c, V s, float topX, float topY, int paint) {  // standing on c
    V p[8];
    for (int i = 0; i < 8; ++i) {
      float kx = i & 4 ? topX : 1, ky = i & 4 ? topY : 1;
      p[i] = c + V{(i & 1 ? .5f : -.5f) * s.x * kx, (i & 2 ? .5f : -.5f) * s.y * ky, i & 4 ? s.z : 0};
    }
    flat({p[2], p[3], p[7], p[6]}, paint);
    flat({p[1], p[0], p[4], p[5]}, paint);
    flat({p[3], p[1], p[5], p[7]}, paint);
    flat({p[0], p[2], p[6], p[4]}, paint);
    flat({p[6], p[7], p[5], p[4]}, paint);
    flat({p[0], p[1], p[3], p[2]}, paint);
  }
  void ring(V c, float wide, float thick, int paint) {
    skin(24, 8, true, paint, [&](float t, float u) {
      float a = t * 360 * degree, b = u * 360 * degree, r = wide + thick * std::cos(b);
      return c + V{r * std::cos(a), r * std::sin(a), thick * std::sin(b)};
    });
  }
  // Tufts over an egg-shaped crown. Each takes the light of the crown, so that the whole reads as one mass.
  void leaves(V c, V r, int count, float size, const std::vector<int>& tones) {
    for (int i = 0; i < count; ++i) {
      float z = chance(-0.75f, 1), a = chance(0, 6.2832f), k = std::sqrt(std::max(0.f, 1 - z * z));
      V u{k * std::cos(a), k * std::sin(a), z}, n = unit({u.x / r.x, u.y / r.y, u.z / r.z});
      float deep = chance(0.78f, 1.04f);
      V p = c + V{u.x * r.x, u.y * r.y, u.z * r.z} * deep;
      V t = unit(V{chance(-1, 1), chance(-1, 1), chance(-.3f, .3f)} + n * -0.2f), s = unit(cross(n, t));
      float l = size * chance(0.7f, 1.3f);
      V light = unit(n + V{chance(-.35f, .35f), chance(-.35f, .35f), chance(-.2f, .3f)});
      int tone = tones[random() % tones.size()];
      V q[6] = {p - t * l,
                p - t * (l * .3f) + s * (l * .55f) + n * (l * .2f),
                p + t * (l * .5f) + s * (l * .4f) + n * (l * .15f),
                p + t * l,
                p + t * (l * .5f) - s * (l * .4f) + n * (l * .15f),
                p - t * (l * .3f) - s * (l * .55f) + n * (l * .2f)};
      int first = int(corners.size());
      for (V v : q) corner(v, light);
      for (int j = 2; j < 6; ++j) faces.push_back({first, first + j - 1, first + j, tone});
    }
  }
  void rock(V c, V r, int paint) {
    float o[6];
    for (float& v : o) v = chance(0, 6.28f);
    const int rings = 7, parts = 9;
    std::vector<V> p;
    for (int i = 0; i <= rings; ++i)
      for (int j = 0; j <= parts; ++j) {
        float a = i * 180.f / rings * degree, b = (j % parts) * 360.f / parts * degree;
        V u{std::sin(a) * std::cos(b), std::sin(a) * std::sin(b), std::cos(a)};
        float k = 1 + .16f * std::sin(u.x * 3.1f + o[0]) * std::sin(u.y * 3.7f + o[1]) +
                  .14f * std::sin(u.z * 4 + u.x * 2 + o[2]) + .1f * std::sin(u.y * 6 + o[3]);
        p.push_back(c + V{u.x * r.x, u.y * r.y, u.z * r.z} * k);
      }
    for (int i = 0; i < rings; ++i)
      for (int j = 0; j < parts; ++j) {
        int k = i * (parts + 1) + j;
        if (i) flat({p[k], p[k + parts + 1], p[k + 1]}, paint);
        if (i < rings - 1) flat({p[k + 1], p[k + parts + 1], p[k + parts + 2]}, paint);
      }
  }
  // A tiled roof: hollow slopes, rows of round tiles, corners that rise. z is the height of the eaves.
  void roof(V c, float wide, float deep, float high, float ridge, float lift, int tiles, int beam) {
    auto slope = [&](float side, bool front) {  // t from the ridge down, u along
      auto edge = [=](float t, float u) {
        float along = (u * 2 - 1) * (ridge + (wide - ridge) * t) / 2, out = deep / 2 * t;
        float corner = std::pow(std::abs(u * 2 - 1), 6.f) * t * t;
        float z = high * std::pow(1 - t, 1.55f) + lift * corner;
        return front ? V{along, out * side, z}
                     : V{(wide / 2 - ridge / 2) * t * side + ridge / 2 * side, (u * 2 - 1) * out, z};
      };
      float span = front ? wide : deep;
      int rows = int(span / 7);
      skin(12, rows * 6, false, tiles, [&](float t, float u) {
        V p = edge(t, u);
        float round = std::sin(u * rows * 3.14159f);
        p.z += 1.7f * round * round * (0.35f + t * 0.65f);
        return c + p;
      });
    };
    slope(1, true);
    slope(-1, true);
    slope(1, false);
    slope(-1, false);
    const float k = std::clamp(wide / 160, 0.3f, 1.25f);  // beams and horns follow the size of the roof
    V a = c + V{-ridge / 2, 0, high + k}, b = c + V{ridge / 2, 0, high + k};
    limb(a, 3 * k, b, 3 * k, beam);
    for (V end : {a, b}) {
      float s = end.x < c.x ? -1 : 1;
      limb(end, 3 * k, end + V{s * 5, 0, 7} * k, 1.5f * k, beam);
      for (float f : {-1.f, 1.f}) {
        V last = end;
        for (int i = 1; i <= 6; ++i) {
          float t = i / 6.f;
          V next = c + V{s * (ridge + (wide - ridge) * t) / 2, f * deep / 2 * t,
                         high * std::pow(1 - t, 1.55f) + lift * t * t + 1.5f * k};
          limb(last, 2.2f * k, next, 2.2f * k, beam);
          last = next;
        }
        limb(last, 2.2f * k, last + V{s * 5, f * 4, 6} * k, k, beam);
      }
    }
  }
};
