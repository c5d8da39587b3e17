// Everything that stands in the world is built from a few solid shapes; view.h shows them.
#pragma once
#include <functional>
#include <random>

#include "picture.h"

struct V {
  float x = 0, y = 0, z = 0;
};
inline V operator+(V a, V b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
inline V operator-(V a, V b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
inline V operator*(V a, float k) { return {a.x * k, a.y * k, a.z * k}; }
inline V operator*(V a, V b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline float dot(V a, V b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline V cross(V a, V b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float length(V a) { return std::sqrt(dot(a, a)); }
inline V unit(V a) {
  const float l = length(a);
  return l > 1e-6f ? a * (1 / l) : V{0, 0, 1};
}

constexpr float degree = 3.14159265f / 180;

// Three axes and an origin: where a shape or a joint stands. x is right, y towards the viewer (south), z up.
struct Place {
  V x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, o;

  V way(V d) const { return x * d.x + y * d.y + z * d.z; }
  V point(V p) const { return o + way(p); }
  Place moved(V by) const { return {x, y, z, point(by)}; }
  Place scaled(float k) const { return {x * k, y * k, z * k, o}; }
  Place turned(V angles) const;  // degrees about x, then y, then z
};

struct Paint {
  Rgb color;
  char pattern = 0;  // b bricks, p planks, l lattice
  float shine = 0, glow = 0, ink = 1;
  bool mask = false;  // hides what is behind it and isn't seen itself
};

class Solids {
 public:
  struct Corner {
    V point, normal;
  };
  struct Face {
    int a, b, c, paint;
  };
  std::vector<Corner> corners;
  std::vector<Face> faces;
  std::vector<Paint> paints;
  Place place;  // of what is added next
  std::minstd_rand random{7};

  void ball(V centre, V radii, int paint);
  void limb(V from, float fromRadius, V to, float toRadius, int paint);           // a rod with round ends
  void lathe(V foot, const std::vector<float>& outline, float depth, int paint);  // radius and height in turn
  void box(V foot, V size, float topWidth, float topDepth, int paint);            // the top as shares of the foot
  void ring(V centre, float radius, float thickness, int paint);
  void rock(V centre, V radii, int paint);
  void leaves(V centre, V radii, int count, float size, const std::vector<int>& tones);
  void sheet(const V (&corners)[4], float belly, int paint);
  void roof(V eaves, float width, float depth, float height, float ridge, float lift, int tiles, int beam);

 private:
  float chance(float from, float to) { return from + (to - from) * float(random() % 10007) / 10006; }
  int corner(V point, V normal);
  void quad(int a, int b, int c, int d, int paint);
  void net(int first, int rows, int columns, int paint);  // quads between corners that stand in rows
  void flat(const std::vector<V>& points, int paint);     // one even face; the corners run either way
  // A skin over rows x columns of points, each given by its two shares from 0 to 1; normals come from the neighbours.
  void skin(int rows, int columns, bool closed, int paint, const std::function<V(float, float)>& point);
};
